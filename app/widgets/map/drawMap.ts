import type { FitBoundsOptions, LatLngTuple, Map as LeafletMap, Marker, PointTuple } from "leaflet";
import * as leaflet from "leaflet/dist/leaflet-src.esm.js";
import "leaflet/dist/leaflet.css";
import land from "virtual:land";
import { setting } from "../../runtime/session";
import { say } from "../../runtime/texts";
import type { styleOf } from "../../theme/style";
import type { MapPlace, Spot } from "../MapView";
import { pointOf } from "./pointOf";
import { towns } from "./towns";

type Style = ReturnType<typeof styleOf>;

interface Shown {
  places: readonly MapPlace[];
  route?: boolean;
  isCovered?: boolean;
  pin?: Spot;
}

/** Draws a map into an element. `style` are the blocks of the kind "Map". */
export function drawMap(element: HTMLElement, style: Style, onTap?: (spot: Spot) => void) {
  const tiles = setting("MapTiles");
  const map = leaflet.map(element, { attributionControl: !!tiles, zoomControl: false, maxZoom: tiles ? 18 : 13 });
  map.attributionControl?.setPrefix(false);
  const titles = { zoomInTitle: say(["Yakınlaştır", "Zoom in"]), zoomOutTitle: say(["Uzaklaştır", "Zoom out"]) };
  // Under the buttons: at the foot, pages may lay a card over the map.
  const zoom = leaflet.control.zoom({ position: "topright", ...titles }).addTo(map);
  // A miss must not set the pin.
  leaflet.DomEvent.disableClickPropagation(zoom.getContainer() as HTMLElement);
  leaflet.control.scale({ imperial: false, position: "bottomleft" }).addTo(map);
  if (tiles) leaflet.tileLayer(tiles, { maxZoom: 18, attribution: setting("MapTilesCredit") }).addTo(map);
  else drawGround(map, style);

  const content = leaflet.featureGroup().addTo(map);
  const own = leaflet.layerGroup().addTo(map);
  const choose = (spot: Spot) => {
    const at = pointOf(spot);
    if (!onTap || !at) return;
    onTap(spot);
    comeCloser(map, at, tiles ? 16 : 10);
  };
  map.on("click", ({ latlng: { lat, lng } }) => choose({ Latitude: lat.toFixed(6), Longitude: lng.toFixed(6) }));
  // The map is drawn for the room that it has, which changes with the phone's position and the size of texts. If that
  // happened at once, it would still be for the former room.
  const resize = new ResizeObserver(() => map.invalidateSize({ debounceMoveend: true }));
  resize.observe(element);
  let drawn: string | undefined;
  let chosen: Marker | undefined;
  /** Keeps places out from under the buttons and, unless it leaves hardly any room, the card at the foot. */
  const free = (isCovered?: boolean): FitBoundsOptions => {
    const card = isCovered && element.parentElement?.nextElementSibling;
    const foot = card ? element.getBoundingClientRect().bottom - card.getBoundingClientRect().top : 0;
    return { paddingTopLeft: [40, 100], paddingBottomRight: [40, Math.min(foot + 40, map.getSize().y - 150)] };
  };

  return {
    show({ places, route, isCovered, pin }: Shown) {
      const found = places.flatMap((place) => {
        const at = pointOf(place);
        return at ? [{ place, at }] : [];
      });
      const pinned = pin && pointOf(pin);
      chosen?.remove();
      chosen =
        pinned && leaflet.marker(pinned, { icon: needle(style.activeIcon), interactive: false, keyboard: false });
      chosen?.addTo(map);
      // A new pin must neither move the map away from under the finger nor take the focus from the place that was chosen.
      const all = JSON.stringify(found.map(({ place: { Title, Description }, at }) => [Title, Description, at]));
      if (drawn === all) return;
      drawn = all;
      content.clearLayers();
      const points = found.map(({ at }) => at);
      if (route) leaflet.polyline(points, { className: style.fill }).addTo(content);
      found.forEach(({ place: { Title, Description, Latitude, Longitude }, at }, index) => {
        const isPassed = route && index > 0 && index < found.length - 1;
        const text = Object.assign(document.createElement("span"), {
          textContent: [Title, Description].filter(Boolean).join("\n"),
        });
        leaflet
          .marker(at, { icon: isPassed ? dot(style.selected, onTap && abovePin) : needle(style.icon), title: Title })
          // A tap beside it closes it, too.
          .bindPopup(text, { className: style.content, closeButton: false })
          // The map does not hear of a tap on something that has a popup.
          .on("click", () => choose({ Latitude, Longitude }))
          .on("keypress", ({ originalEvent: { key } }) => key === "Enter" && choose({ Latitude, Longitude }))
          .addTo(content);
      });
      if (!points.length) map.setView(country, 6);
      else
        map.fitBounds(leaflet.latLngBounds(points), {
          ...free(isCovered),
          maxZoom: tiles ? 15 : route ? 12 : 9,
          animate: false,
        });
    },
    /** Shows where the user is. */
    showOwn(spot: { Latitude: number; Longitude: number }, isCovered?: boolean) {
      const at: LatLngTuple = [spot.Latitude, spot.Longitude];
      own.clearLayers();
      leaflet.marker(at, { icon: dot(style.dotStyle), interactive: false, keyboard: false }).addTo(own);
      map.fitBounds(content.getBounds().extend(at), free(isCovered));
    },
    end() {
      resize.disconnect();
      // The end of a zoom would fail on a map that is gone.
      if (element.querySelector(".leaflet-zoom-anim")) map.once("moveend", () => map.remove());
      else map.remove();
    },
  };
}

/**
 * On the map of a whole route, a finger covers kilometres: after each tap the spot is seen larger, so that the next tap
 * can correct it. It stays under the finger, or moves to where no card covers it, nor the buttons its name.
 */
function comeCloser(map: LeafletMap, spot: LatLngTuple, closest: number): void {
  const zoom = Math.max(map.getZoom(), Math.min(map.getZoom() + 2, closest));
  const [finger, size] = [map.latLngToContainerPoint(spot), map.getSize()];
  // Held sideways, a phone has no room for the name below the buttons, but between them.
  const isLow = size.y < 300;
  const [across, down] = isLow ? [size.x / 2, 100] : [finger.x, Math.max(150, Math.min(finger.y, size.y * 0.3))];
  const centre = map.project(spot, zoom).add([size.x / 2 - across, size.y / 2 - down]);
  map.setView(map.unproject(centre, zoom), zoom);
}

/** The middle of the country, for a map that has no places to show. */
const country: LatLngTuple = [39.3, 31];

/** Land, sea and towns, where no provider's map lies below. */
function drawGround(map: LeafletMap, style: Style) {
  leaflet.polygon(land, { className: style.group, stroke: false, interactive: false }).addTo(map);
  // Whoever can't see the map has no use for a list of towns.
  const names = map.getPane("tooltipPane");
  if (names) names.inert = true;
  const named = Object.entries(towns).map(([from, list]) => {
    const names = list.map(([name, latitude, longitude]) =>
      leaflet.tooltip([latitude, longitude], {
        content: name,
        className: style.text,
        direction: "center",
        permanent: true,
      }),
    );
    return [Number(from), leaflet.layerGroup(names)] as const;
  });
  map.on("zoomend", () => {
    for (const [from, names] of named) map.getZoom() >= from ? names.addTo(map) : names.remove();
  });
}

/** Where the name of a place stands that has a pin, be it the user's. */
const abovePin: PointTuple = [0, -34];

const needle = (className: string) =>
  leaflet.divIcon({
    className,
    iconSize: [40, 40],
    iconAnchor: [20, 38],
    popupAnchor: abovePin,
    html: '<svg viewBox="0 0 24 24"><path d="M12 23s8-7.6 8-13.5a8 8 0 0 0-16 0C4 15.4 12 23 12 23Z"/><circle cx="12" cy="9.5" r="3"/></svg>',
  });

const dot = (className: string, popupAnchor: PointTuple = [0, 0]) =>
  leaflet.divIcon({ className, iconSize: [18, 18], popupAnchor });
