import { Statistics_Module } from "../../model/startup";
import { commit, create } from "../runtime/objects";
import { SUB_SyncModulControl } from "./usage";

/**
 * A flow that starts a feature: counts the launch under the feature's fixed label, then opens it.
 *
 *     export const NAV_Chat_Mobile = launcher("ChatBot", () => open("Kalto_Assistant.Chat_Mobile"));
 */
export const launcher =
  <Args extends unknown[]>(label: string, start: (...args: Args) => unknown) =>
  async (...args: Args): Promise<void> => {
    await commit(create(Statistics_Module, { Module: label, LoginDate: new Date() }));
    SUB_SyncModulControl();
    await start(...args);
  };
