/*
 * Checks which address networkOf picks from the forwarded list and the connection, and how it cuts
 * an IPv6 one to its first three groups.
 */
import { expect, test } from "vitest";
import { networkOf } from "./network";

test.each([
  ["without a proxy, what the phone claims doesn't count", "10.0.0.1", "1.1.1.1", 0, "10.0.0.1"],
  ["behind one, what it saw", "10.0.0.1", "1.1.1.1, 85.1.2.3", 1, "85.1.2.3"],
  ["behind two, what the outer one saw", "10.0.0.1", "1.1.1.1, 85.1.2.3,10.0.0.2", 2, "85.1.2.3"],
  ["past the proxy, the connection", "10.0.0.1", "", 1, "10.0.0.1"],
  ["an old address in a new one's clothes", "::ffff:10.0.0.1", "", 0, "10.0.0.1"],
  ["with its port", "10.0.0.1", "85.1.2.3:4711", 1, "85.1.2.3"],
  ["all new addresses of one customer", "2a02:ff0:1:2:aaaa:bbbb:cccc:dddd", "", 0, "2a02:ff0:1"],
  ["the same in short", "2a02:ff0::7", "", 0, "2a02:ff0:0"],
])("%s", (_, connection, forwarded, proxies, network) => {
  expect(networkOf(connection, forwarded, proxies)).toBe(network);
});
