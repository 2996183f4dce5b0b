import type { ComponentChildren } from "preact";
import { employees } from "../../../model/roles";
import { page } from "../../runtime/pages";
import type { Wording } from "../../runtime/texts";
import { Button } from "../../widgets/Button";
import { Container } from "../../widgets/Container";
import { DatePicker } from "../../widgets/DatePicker";
import { TextBox } from "../../widgets/TextBox";
import { ACT_ApplyFilter, ACT_TaskClearFilter, ACT_ViewHistory, ACT_ViewHistoryMyRequests } from "./list";
import { hasRequests, type TaskSource } from "./source";
import type { TaskViewModel } from "./views";

/** The popups in which a list is narrowed, or past items are asked for. */
export function filterPages(source: TaskSource) {
  const layout = "PopOver";

  page(`Kalto_Mobile.Tasks_${source.name}_Filter`, {
    layout,
    title: ["Filtrele", "Filter"],
    content: ({ TasksViewModal: view }) => <Fields of={view} source={source} />,
    foot: ({ TasksViewModal: view }) => (
      <Buttons>
        <Button
          class={["taskFilterButton", "btnSecondary"]}
          for={employees}
          caption={["Filtreyi temizle", "Clear filter"]}
          onTap={() => ACT_TaskClearFilter(view)}
        />
        <Show caption={["Filtrele", "Filter"]} onTap={() => ACT_ApplyFilter(source, view)} />
      </Buttons>
    ),
  });

  page(`Kalto_Mobile.Tasks_${source.name}_Filter_History`, {
    layout,
    title: ["Geçmiş görevlerim", "My past tasks"],
    content: ({ TaskViewModel: view }) => <Fields of={view} source={source} />,
    foot: ({ TaskViewModel: view }) => (
      <Buttons>
        <Show
          caption={["Geçmiş görevlerimi görüntüle", "View my past tasks"]}
          onTap={() => ACT_ViewHistory(source, view)}
        />
      </Buttons>
    ),
  });

  if (!hasRequests(source)) return;
  page(`Kalto_Mobile.Tasks_${source.name}_Filter_History_MyRequests`, {
    layout,
    title: ["Geçmiş taleplerim", "My past requests"],
    content: ({ TaskViewModel: view }) => <Fields of={view} source={source} />,
    foot: ({ TaskViewModel: view }) => (
      <Buttons>
        <Show
          caption={["Geçmiş taleplerim görüntüle", "View my past requests"]}
          onTap={() => ACT_ViewHistoryMyRequests(source, view)}
        />
      </Buttons>
    ),
  });
}

function Fields({ of: view, source: { searchedName } }: { of: TaskViewModel; source: TaskSource }) {
  const field = { of: view, class: "taskSelectAllText" } as const;
  const date = { ...field, placeholder: ["Tarih Seçiniz", "Select Date"] } as const;
  return (
    <Container class={["ScrollContainer", "flexMain"]}>
      <Container class="taskFilterContainer">
        <TextBox
          {...field}
          at="Search"
          kind="search"
          label={searchedName ?? ["Süreç adı", "Process name"]}
          placeholder={["En az üç karakter giriniz.", "Enter at least three characters."]}
        />
        <DatePicker {...date} at="StartDate" label={["Başlangıç tarihi", "Start date"]} />
        <DatePicker {...date} at="EndDate" label={["Bitiş tarihi", "End date"]} />
      </Container>
    </Container>
  );
}

const Buttons = ({ children }: { children: ComponentChildren }) => (
  <Container class="taskFilterButtonContainer">{children}</Container>
);

const Show = (props: { caption: Wording; onTap: () => unknown }) => (
  <Button class="taskFilterButton" for={employees} {...props} />
);
