import type { ComponentChildren } from "preact";
import { useRef } from "preact/hooks";
import type { Entity, EntityClass } from "../../model/entity";
import { employees, type Role } from "../../model/roles";
import { DataView } from "../runtime/DataView";
import { commit } from "../runtime/objects";
import { searchGrid } from "../runtime/systemTexts";
import type { Wording } from "../runtime/texts";
import type { Classes } from "../theme/style";
import { Found } from "../widgets/Aloud";
import { BottomSheet, SheetItem } from "../widgets/BottomSheet";
import { IconButton } from "../widgets/Button";
import { Container, Row } from "../widgets/Container";
import { Empty } from "../widgets/Empty";
import type { AttributeFor } from "../widgets/Field";
import * as icons from "../widgets/icons";
import { ListView } from "../widgets/ListView";
import { Loading } from "../widgets/Loading";
import { SearchBox } from "../widgets/SearchBox";
import { Text } from "../widgets/Text";

interface Props<View extends Entity & { Search: string }, Item> {
  /** Holds the text, and whatever else the search depends on. */
  of: View;
  placeholder?: Wording;
  /** The longest text, and the pause in typing after which it is searched, in milliseconds. */
  max?: number;
  pause?: number;
  /** Stands beside the box. */
  button?: ComponentChildren;
  /** Runs after such a pause. The view's commit starts the search, so a rule of its own may hold it back. */
  typed?: (view: View) => unknown;
  find: (view: View) => readonly Item[] | Promise<readonly Item[] | undefined>;
  /** For what lies on this phone: the entity whose changes make it search again. */
  among?: EntityClass;
  /** Stands below the empty box; without it, an empty box finds everything. */
  hint?: { icon: string; text: Wording; class?: Classes };
  /** Says that nothing was found; `nothing` decides when, where that is not simply an empty list. */
  none?: Wording;
  nothing?: (view: View) => boolean;
  /** A title over the results, with the ways to sort them if there are any. */
  heading?: boolean;
  sort?: { at: AttributeFor<View, boolean>; ways: readonly (readonly [Wording, (view: View) => unknown])[] };
  /** Whether there are more results than were found for the list. */
  hasMore?: (view: View) => boolean;
  onTap: (item: Item) => unknown;
  may?: readonly Role[];
  /** A control of each result's own. */
  beside?: (item: Item) => ComponentChildren;
  children: (item: Item) => ComponentChildren;
}

/**
 * A page that searches while the user types; of answers that overtake one another the last one counts.
 *
 *     <SearchPage of={CampaignView} find={DS_Search} hint={…} onTap={ACT_Open}>{(item) => <Line of={item} />}</SearchPage>
 */
export function SearchPage<View extends Entity & { Search: string }, Item>(props: Props<View, Item>) {
  const {
    of: view,
    find,
    among,
    may = employees,
    placeholder = searchGrid,
    max,
    pause,
    button,
    typed = commit,
    hint,
    heading,
  } = props;
  const searched = useRef("");
  const hinted = hint && <Empty class="bgMessage" {...hint} />;
  return (
    <>
      <Row class={["searchArea", "gapSmall"]}>
        <Container class="flexMain">
          <SearchBox
            of={view}
            at={"Search" as AttributeFor<View, string>}
            placeholder={placeholder}
            max={max}
            pause={pause}
            onType={() => typed(view)}
          />
        </Container>
        {button}
      </Row>
      <DataView
        source={(view: View) => {
          searched.current = view.Search;
          return hint && !view.Search ? undefined : find(view);
        }}
        args={[view]}
        of={among}
        may={may}
        loading={<Loading />}
        empty={heading && view.Search ? <Heading /> : hinted}
      >
        {(items) => {
          if (hint && !view.Search) return hinted;
          // That nothing was found holds for longer texts, too, but not for one that was cut and is too short to search for.
          if (!items.length && !view.Search.includes(searched.current)) return heading && <Heading />;
          return <Results {...props} items={items} searched={searched.current} may={may} />;
        }}
      </DataView>
    </>
  );
}

function Results<View extends Entity & { Search: string }, Item>({
  of: view,
  items,
  searched,
  heading,
  sort,
  none,
  nothing = () => !items.length,
  hasMore,
  onTap,
  may,
  beside,
  children,
}: Props<View, Item> & { items: readonly Item[]; searched: string }) {
  const said = none && nothing(view) ? none : undefined;
  const found = <Found of={searched.trim() ? items : undefined} more={hasMore?.(view)} none={said} />;
  if (said)
    return (
      <>
        {found}
        <Empty class="bgMessage" icon={icons.search} text={said} />
      </>
    );
  const switches = view as Record<string, unknown>;
  return (
    <>
      {found}
      {heading && (
        <Heading>
          {sort && (
            <IconButton
              icon={icons.sort}
              label={["Sırala", "Sort"]}
              for={may}
              onTap={() => {
                switches[sort.at] = true;
              }}
            />
          )}
        </Heading>
      )}
      <ListView
        of={items}
        asked={view.Search}
        page={10}
        row="listItemBorderBottom"
        onTap={onTap}
        may={may}
        beside={beside}
        end={
          hasMore?.(view) && [
            "Daha fazla sonuç var. Bulmak için daha çok harf veya sicil numarasını yazın.",
            "There are more results. Type more letters or the personnel number to narrow them down.",
          ]
        }
      >
        {children}
      </ListView>
      {sort && (
        <BottomSheet of={view} at={sort.at}>
          {sort.ways.map(([caption, choose]) => (
            <SheetItem
              key={caption}
              caption={caption}
              onTap={async () => {
                switches[sort.at] = false;
                await choose(view);
              }}
            />
          ))}
        </BottomSheet>
      )}
    </>
  );
}

const Heading = ({ children }: { children?: ComponentChildren }) => (
  <Row class="bgSort">
    <Text class="textSemiBold" text={["ARAMA SONUÇLARI", "SEARCH RESULTS"]} />
    {children}
  </Row>
);
