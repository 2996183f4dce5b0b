/*
 * Lets a user tick tasks in the Tolvik list and decide them together. When a list has first
 * loaded, rows of one kind are ticked in advance; signed rows then get a place for a box, and a
 * foot offers to clear the ticks or to go on with them. The ticks live in `Selected` on the rows,
 * which the boxes change and the foot counts, while `ticks` holds the rules on what may go
 * together.
 */
import type { Task } from "../../../../model/tasks";
import { setting } from "../../../runtime/session";
import { say } from "../../../runtime/texts";
import { Button } from "../../../widgets/Button";
import { CheckBox } from "../../../widgets/CheckBox";
import { Container, Row } from "../../../widgets/Container";
import { Foot } from "../../../widgets/Foot";
import { Icon } from "../../../widgets/Icon";
import * as icons from "../../../widgets/icons";
import { Text } from "../../../widgets/Text";
import type { OwnWays } from "../../core/source";
import type { TaskView, TaskViewModel } from "../../core/views";
import { ACT_TolvikMultiSelect } from "./batch";
import { canBeTicked, isSigned, tickedOf, tickFirst } from "./ticks";

/** Tasks that are signed alike can be ticked in their list and decided together. */
export const selection = {
  loaded(view) {
    // Only the first time: later, the user has chosen.
    if (!isOffered(view) || chosen.has(view)) return;
    // Only a view that offers the selection is remembered, so one that does not yet offer it can
    // still get its first ticks at a later load.
    chosen.add(view);
    tickFirst(view.Rows);
  },
  RowStart: TickBox,
  RowMark: SignatureMark,
  ListTools: BatchTools,
} satisfies OwnWays;

/**
 * Held weakly, so that a list no longer in use is not kept in memory just for having been ticked
 * once.
 */
const chosen = new WeakSet<TaskViewModel>();

const isOffered = ({ SearchHistory }: TaskViewModel) =>
  setting("Kalto_VarnelServices.TolvikMultiSelect") && !SearchHistory;

/**
 * An unsigned row gets nothing at all, a signed one that can't be ticked an empty container: with
 * a Pades row ticked, that is what a Cades row gets.
 */
function TickBox({ of: row }: { of: TaskView }) {
  const view = row.TaskView_TaskViewModel;
  if (!view || !isOffered(view) || !isSigned(row)) return null;
  const { Texts } = row.TaskView_Task;
  return (
    // Without its box a card keeps its place, or the list would jump at every tick.
    <Container class="taskCheckbox">
      {canBeTicked(row, view.Rows) && <CheckBox of={row} at="Selected" name={Texts.slice(0, 2).join(", ")} />}
    </Container>
  );
}

const marks = { Pades: "taskSignaturePades", Cades: "taskSignatureCades" } as const;

function SignatureMark({ of: { EimzaType } }: { of: Task }) {
  return EimzaType ? (
    <Row class={["gapSmall", "justifyContentEnd"]}>
      <Text class="taskValueStatus" text={["Mobil İmza", "Mobile Signature"]} />
      <Icon class={marks[EimzaType]} of={icons.edit} />
    </Row>
  ) : null;
}

/**
 * The foot stays while any row is signed, even with no ticks; a tap on "Decide" then only brings
 * the request to select a task. With three ticks the caption reads "Decide (3)".
 */
function BatchTools({ of: view }: { of: TaskViewModel }) {
  if (!isOffered(view) || !view.Rows.some(isSigned)) return null;
  const count = tickedOf(view.Rows).length;
  return (
    <Foot class="taskFilterButtonContainer">
      {count > 0 && (
        <Button
          class={["taskFilterButton", "btnSecondary"]}
          caption={["Seçimi kaldır", "Deselect all"]}
          onTap={() => ACT_DeselectAll(view)}
        />
      )}
      <Button
        class="taskFilterButton"
        caption={count ? say(["Karar ver ({1})", "Decide ({1})"], count) : ["Karar ver", "Decide"]}
        onTap={() => ACT_TolvikMultiSelect(view)}
      />
    </Foot>
  );
}

function ACT_DeselectAll({ Rows }: TaskViewModel): void {
  for (const row of Rows) row.Selected = false;
}
