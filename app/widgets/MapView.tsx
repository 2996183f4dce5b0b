import { useEffect, useRef, useState } from "preact/hooks";
import { OpenInMaps } from "../device/links";
import { GetCurrentLocation } from "../device/location";
import { useOnItsWay } from "../runtime/aside";
import { DataView } from "../runtime/DataView";
import { toast } from "../runtime/messages";
import { styleOf } from "../theme/style";
import { Button } from "./Button";
import * as icons from "./icons";
import { Loading } from "./Loading";
import { type Look, seen } from "./look";
import { pointOf } from "./map/pointOf";

/** A point on the map; coordinates come and go as texts. */
export interface Spot {
  Latitude: string;
  Longitude: string;
}

export interface MapPlace extends Spot {
  Title: string;
  Description?: string;
}

interface Props extends Look {
  /** What the map shows, and where it begins. The last one is where the phone's own map app leads. */
  places: readonly MapPlace[];
  /** Joins the places in their order. */
  route?: boolean;
  /** Whether what follows it on the page, such as a card, lies over its foot, which the places then leave free. */
  isCovered?: boolean;
  /** A spot that the user has chosen. */
  pin?: Spot;
  /** Runs at each tap on the map, which then comes closer; one never waits for another. */
  onTap?: (spot: Spot) => unknown;
}

/**
 * A map, which the fingers move. It is the app's own drawing of coasts and towns, or with the setting
 * `MapTiles` the map of a provider. Where no place has coordinates there is none; that of a route, or on which the
 * user is to tap a spot, then shows the country.
 */
export function MapView(props: Props) {
  if (!seen(props) || !(props.route || props.onTap || props.places.some(pointOf))) return null;
  return (
    <DataView source={loadMap} loading={<Loading />}>
      {({ drawMap }) => <Drawing {...props} drawMap={drawMap} />}
    </DataView>
  );
}

/** Only pages with a map need its code. */
const loadMap = () => import("./map/drawMap");

type DrawMap = Awaited<ReturnType<typeof loadMap>>["drawMap"];

function Drawing({ places, route, isCovered, pin, onTap, drawMap, ...look }: Props & { drawMap: DrawMap }) {
  const element = useRef<HTMLDivElement>(null);
  const tapped = useRef(onTap);
  tapped.current = useOnItsWay(true) ? undefined : onTap;
  const [map, setMap] = useState<ReturnType<DrawMap>>();
  const style = styleOf("Map", look.class);
  useEffect(() => {
    const drawn = drawMap(element.current as HTMLDivElement, style, onTap && ((spot) => tapped.current?.(spot)));
    setMap(drawn);
    return drawn.end;
  }, []);
  useEffect(() => map?.show({ places, route, isCovered, pin }), [map, places, route, pin?.Latitude, pin?.Longitude]);
  const goal = places.findLast(pointOf);
  return (
    <div class={style.container}>
      <div ref={element} class={style.valueContainer} />
      <div class={style.header}>
        {goal && (
          <Button
            class="mapButton"
            icon={icons.outside}
            caption={["Haritalarda aç", "Open in maps"]}
            onTap={() => OpenInMaps(goal)}
          />
        )}
        <Button
          class="mapButton"
          icon={icons.place}
          label={["Konumum", "My location"]}
          onTap={async () => {
            const position = await GetCurrentLocation(15, 60).catch(console.warn);
            if (position) map?.showOwn(position, isCovered);
            else toast(["Konumunuz alınamadı.", "Your location could not be found."]);
          }}
        />
      </div>
    </div>
  );
}
