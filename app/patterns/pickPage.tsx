import type { Role } from "../../model/roles";
import { numbered, sortBy } from "../runtime/objects";
import type { PageOptions } from "../runtime/pages";
import type { Wording } from "../runtime/texts";
import { Container } from "../widgets/Container";
import { Empty } from "../widgets/Empty";
import { ListView } from "../widgets/ListView";
import { Text } from "../widgets/Text";

interface Options<P, Item> {
  title: Wording;
  /** Stands over the choices. */
  heading?: Wording;
  may: readonly Role[];
  among: (params: P) => readonly Item[] | undefined;
  /** Says what to do while there is no list yet. */
  missing?: Wording;
  /** How they stand: from A to Z, or the other way round. */
  order?: "up" | "down";
  /** Takes the choice over and closes the page. */
  onPick: (item: Item, params: P) => unknown;
}

/** A page on which one thing is chosen for a form. The form shows it in a `PickRow`, which opens the page. */
export const pickPage = <P extends object, Item extends { Text: string }>({
  title,
  heading,
  may,
  among,
  missing = nothing,
  order,
  onPick,
}: Options<P, Item>): PageOptions<P> => ({
  title,
  layout: "BottomBar_AppsArea",
  content: (params) => (
    <Container class={["spacingInnerMedium", "gapMedium"]}>
      {heading && <Text class="leaveNewRequestCardTitle" heading={2} text={heading} />}
      <Container class="leaveNewRequestCard">
        <ListView
          of={sortBy(among(params) ?? [], ({ Text }) => numbered(Text), order)}
          row={["leaveNewRequestItem", "listItemBorderBottom"]}
          may={may}
          onTap={(item) => onPick(item, params)}
          empty={<Empty text={among(params) ? nothing : missing} />}
        >
          {(item) => <Text text={item.Text} />}
        </ListView>
      </Container>
    </Container>
  ),
});

const nothing: Wording = ["Seçilecek bir şey yok.", "There is nothing to choose from."];
