import type { TaskActionListItem, TaskData, TaskView } from "../../../model/tasks";
import { DataView } from "../../runtime/DataView";
import { sortBy } from "../../runtime/objects";
import { page } from "../../runtime/pages";
import { Button } from "../../widgets/Button";
import { Carousel } from "../../widgets/Carousel";
import { Container, Row } from "../../widgets/Container";
import { Icon } from "../../widgets/Icon";
import * as icons from "../../widgets/icons";
import { Text } from "../../widgets/Text";
import { ACT_OpenTaskDetails, ACT_ShowAction, DS_TaskDetails, SUB_ReloadPageDetail, tableCards } from "./details";
import { ACT_ViewTaskDocument } from "./documents";
import type { TaskSource } from "./source";

/** All that one needs to know to decide, and the ways to decide. */
export function detailPage(source: TaskSource) {
  page(`Kalto_Mobile.Tasks_${source.name}_Details`, {
    layout: "FullPage_Header",
    bar: "Tasks",
    class: "backgroundPrimary",
    title: source.title,
    online: ({ TaskView: row }) => SUB_ReloadPageDetail(row),
    content: ({ TaskView: row }) => (
      <Container class={["ScrollContainer", "flexMain"]}>
        <DataView source={DS_TaskDetails} args={[row]}>
          {(data) => (
            <>
              <SourceLink of={data} />
              <FormData of={data} />
              <TableData of={data} />
              <Documents of={data} row={row} />
            </>
          )}
        </DataView>
      </Container>
    ),
    foot: ({ TaskView: row }) => <Actions source={source} row={row} />,
  });
}

/** Where the system has a page of its own for the task. */
const SourceLink = ({ of: data }: { of: TaskData }) =>
  data.DetailSourceLink ? (
    <Container class={["spacingInnerHorizontalMedium", "alignChildrenEnd"]}>
      <Button
        kind="ButtonHeader"
        class="taksDetailLinkButton"
        caption={["Kendi sisteminde göster", "Show in its own system"]}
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

function TableData({ of: { TableData } }: { of: TaskData }) {
  return TableData.filter(({ Header, Rows }) => Header.trim() && Rows).map((table, place) => (
    <Container key={place} class="taskDetailContainer">
      <Heading text={table.Header} />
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

function Documents({ of: { Documents }, row }: { of: TaskData; row: TaskView }) {
  if (!Documents.some(({ DocumentId }) => DocumentId.trim())) return null;
  return (
    <Container class="taskDetailsContainer">
      {Documents.map((document, place) => (
        <Row key={place} class="gapSmall">
          <Container class="flexMain">
            <Text class="taskDocumentLabel" text={["Ekli dosya", "Attached file"]} />
            <Text class="taskDocumentName" text={document.Text} />
          </Container>
          <Row class="gapSmall" onTap={() => ACT_ViewTaskDocument(document, row)}>
            <Text class="taskDocumentDownload" text={["Dosyayı görüntüle", "View file"]} />
            <Icon of={icons.show} />
          </Row>
        </Row>
      ))}
    </Container>
  );
}

function Actions({ source, row }: { source: TaskSource; row: TaskView }) {
  const actions = sortBy(row.TaskView_TaskData?.ActionList ?? [], ({ __Index }) => __Index);
  if (!actions.length) return null;
  return (
    <Container class="taskActions">
      {actions.map((action) => (
        <ActionButton key={action.ActionId} of={action} onTap={() => ACT_ShowAction(source, action, row)} />
      ))}
    </Container>
  );
}

/** The button of an action, in the colour that the task's system gives it. */
export const ActionButton = ({
  of,
  onTap,
}: {
  of: Pick<TaskActionListItem, "Text" | "Color">;
  onTap: () => unknown;
}) => <Button class="taskActionButton" caption={of.Text} colour={of.Color} onTap={onTap} />;

const Heading = ({ text }: { text: string | readonly [string, string] }) => (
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
