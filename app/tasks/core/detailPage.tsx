import type { TaskActionListItem, TaskData, TaskDocument, TaskOutcome } from "../../../model/tasks";
import { DataView } from "../../runtime/DataView";
import { sortBy } from "../../runtime/objects";
import { type PageOptions, page } from "../../runtime/pages";
import { emptyList } from "../../runtime/systemTexts";
import { say } from "../../runtime/texts";
import type { Classes } from "../../theme/style";
import { Button } from "../../widgets/Button";
import { Carousel } from "../../widgets/Carousel";
import { Container, Row } from "../../widgets/Container";
import { Foot } from "../../widgets/Foot";
import { Icon } from "../../widgets/Icon";
import * as icons from "../../widgets/icons";
import { Text } from "../../widgets/Text";
import { ACT_OpenTaskDetails, ACT_ShowAction, DS_TaskDetails, SUB_ReloadPageDetail, tableCards } from "./details";
import { ACT_ViewTaskDocument } from "./documents";
import { ActingFor } from "./Request";
import type { SourceOfPages } from "./source";
import type { TaskView } from "./views";

export const detailPage = (source: SourceOfPages) =>
  page(
    `Kalto_Mobile.Tasks_${source.name}_Details`,
    taskPage(source, (action, row) => ACT_ShowAction(source, action, row)),
  );

type Start = (action: TaskActionListItem, row: TaskView) => unknown;

/** All that one needs to know to decide, and the ways to decide. */
export function taskPage(source: SourceOfPages, start: Start): PageOptions<{ TaskView: TaskView }> {
  const { Blocks } = source;
  return {
    layout: "FullPage_Header",
    bar: "Tasks",
    class: "backgroundPrimary",
    title: source.title,
    online: ({ TaskView: row }) => SUB_ReloadPageDetail(row),
    content: ({ TaskView: row }) => (
      <Container class={["ScrollContainer", "flexMain"]}>
        <ActingFor of={row.ActingFor} />
        <DataView source={DS_TaskDetails} args={[row]}>
          {(data) => (
            <>
              <SourceLink of={data} />
              <FormData of={data} />
              {Blocks && <Blocks of={data} row={row} />}
              <TableData of={data} source={source} />
              <Documents of={data} row={row} source={source} />
              <Actions of={row} start={start} />
            </>
          )}
        </DataView>
      </Container>
    ),
  };
}

interface BlockProps {
  of: TaskData;
  source: SourceOfPages;
}

/** Where the system has a page of its own for the task. */
const SourceLink = ({ of: data }: { of: TaskData }) =>
  data.DetailSourceLink ? (
    <Container class="taskListTools">
      <Button
        kind="ButtonHeader"
        class="taksDetailLinkButton"
        caption={["Kendi sisteminde göster", "Open in its own system"]}
        onTap={() => ACT_OpenTaskDetails(data)}
      />
    </Container>
  ) : null;

function FormData({ of: { FormData } }: { of: TaskData }) {
  const shown = FormData.filter(({ _Type, Value }) => _Type === "Header" || (_Type === "Label" && Value.trim()));
  if (!shown.length) return null;
  return (
    <Container class="taskDetailsContainer">
      {shown.map(({ _Type, Text: text, Value }, place) =>
        _Type === "Header" ? (
          <Heading key={place} text={[text, "Form data"]} />
        ) : (
          <Pair key={place} label={text} value={Value} />
        ),
      )}
    </Container>
  );
}

function TableData({ of: { TableData }, source: { showsEmptyTables } }: BlockProps) {
  return TableData.filter(({ Header, Rows }) => Header.trim() && (Rows || showsEmptyTables)).map((table, place) => (
    <Container key={place} class="taskDetailsContainer">
      <Heading text={table.Header} />
      {!table.Rows?.length && <Text class="taskFormDataText" text={emptyList} />}
      <Carousel class="taskCarouselSectionImportant" of={tableCards(table)}>
        {(cells) => (
          <Container class={["taskCarouselCard", "taskCarouselCardContent"]}>
            {cells.map(({ Label, Text }, place) => (
              <Pair key={place} label={Label} value={Text} />
            ))}
          </Container>
        )}
      </Carousel>
    </Container>
  ));
}

function Documents({ of: { Documents }, row, source }: BlockProps & { row: TaskView }) {
  const { viewDocument, namesAllDocuments } = source;
  const view = viewDocument ?? (["Dosyayı görüntüle", "View file"] as const);
  const canBeShown = ({ DocumentId }: TaskDocument) => DocumentId.trim() !== "";
  const shown = Documents.filter(canBeShown);
  if (!shown.length) return null;
  return (
    <Container class="taskDetailsContainer">
      {(namesAllDocuments ? Documents : shown).map((document, place) => (
        <Row key={place} class="taskDocument">
          <Container class="taskDocumentText">
            {!viewDocument && <Text class="taskDocumentLabel" text={["Ekli dosya", "Attached file"]} />}
            <Text class={["taskDocumentName", viewDocument && "textBlack"]} text={document.Text} />
          </Container>
          {canBeShown(document) && (
            <Row
              class="gapSmall"
              label={`${document.Text}: ${say(view)}`}
              onTap={() => ACT_ViewTaskDocument(document, row)}
            >
              <Text class="taskDocumentDownload" text={view} />
              <Icon of={icons.show} />
            </Row>
          )}
        </Row>
      ))}
    </Container>
  );
}

/** The ways to decide; once it is decided, how. */
function Actions({ of: row, start }: { of: TaskView; start: Start }) {
  const { ActionList = [], Outcome } = row.TaskView_TaskData ?? {};
  const actions = sortBy(ActionList, ({ __Index }) => __Index);
  if (!actions.length && !Outcome) return null;
  return (
    <Foot class="taskActions">
      {Outcome && (
        <Row class={["gapSmall", "justifyContentCenter"]}>
          <OutcomeIcon of={Outcome} />
          <Text class="textSemiBold" text={Outcome.Status} />
        </Row>
      )}
      {actions.map((action) => (
        <ActionButton key={action.ActionId} of={action} onTap={() => start(action, row)} />
      ))}
    </Foot>
  );
}

export function OutcomeIcon({ of, class: size }: { of?: TaskOutcome; class?: Classes }) {
  const [icon, colour] = (of?.End && endIcons[of.End]) ?? [icons.info];
  return <Icon class={[size, colour]} of={icon} />;
}

const endIcons: Partial<Record<string, readonly [icon: string, colour: Classes]>> = {
  approve: [icons.done, "textSuccess"],
  reject: [icons.refused, "textDanger"],
};

/** The button of an action, in the colour that the task's system gives it. */
export const ActionButton = ({
  of,
  onTap,
}: {
  of: Pick<TaskActionListItem, "Text" | "Color">;
  onTap: () => unknown;
}) => <Button class="taskActionButton" caption={of.Text} colour={of.Color} onTap={onTap} />;

export const Heading = ({ text }: { text: string | readonly [string, string] }) => (
  <>
    <Text class="taskDetailHeader" text={text} />
    <Container class="listViewDivider" />
  </>
);

const Pair = ({ label, value }: { label: string; value: string }) => (
  <Container class="taskDetailItemContainer">
    <Text class="taskFormDataText" text={label} />
    <Text class="taskFormDataValue" text={value} />
  </Container>
);
