/*
 * Shows the state of the phone's network on a read-only page. DS_ConnectionStats loads one stats
 * object, the fields are bound to it, and a timer passes that same object to OT_UpdateLatency,
 * which changes it in place instead of loading a new one.
 */
import { DataView } from "../runtime/DataView";
import { page } from "../runtime/pages";
import { Container } from "../widgets/Container";
import { Loading } from "../widgets/Loading";
import { Switch } from "../widgets/Switch";
import { TextBox } from "../widgets/TextBox";
import { Timer } from "../widgets/Timer";
import { DS_ConnectionStats, OT_UpdateLatency } from "./connection";

/**
 * Keys are attribute names of the stats, values their labels. Their order here is the order on the
 * page, and the label serves as the row's key, so no two may be equal.
 */
const texts = {
  ConnectionType: "Connection type",
  Strength: "WiFi strength (0-100)",
  Carrier: "Carrier",
  Generation: "Generation",
  Latency: "Latency (<100)",
} as const;

page("Kalto_Mobile.ConnectionStats", {
  title: "Connection Stats",
  layout: "BottomBar_HomeArea",
  content: () => (
    <DataView source={DS_ConnectionStats} loading={<Loading />}>
      {(stats) => (
        <Container class={["spacingInnerMedium", "gapMedium"]}>
          <Switch of={stats} at="Connected" label="Connected" readOnly />
          <Switch of={stats} at="InternetReachable" label="Internet reachable" readOnly />
          {Object.entries(texts).map(([attribute, label]) => (
            <TextBox key={label} of={stats} at={attribute as keyof typeof texts} label={label} readOnly />
          ))}
          <Timer every={5} run={() => OT_UpdateLatency(stats)} />
        </Container>
      )}
    </DataView>
  ),
});
