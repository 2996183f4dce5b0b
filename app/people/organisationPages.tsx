/*
 * Shows an employee between their manager and the people who report to them. The page gets the
 * Employee as its parameter and passes it to two independent lookups, each in its own DataView.
 * Tapping a person leads to that person's details, from where the user can go on.
 */
import type { Employee } from "../../model/people";
import { employees } from "../../model/roles";
import { PersonRow } from "../patterns/PersonRow";
import { DataView } from "../runtime/DataView";
import { page } from "../runtime/pages";
import { open } from "../runtime/stack";
import { Container } from "../widgets/Container";
import { ListView } from "../widgets/ListView";
import { Loading } from "../widgets/Loading";
import { Text } from "../widgets/Text";
import { DS_EmployeeManager, DS_EmployeesReportingToManager } from "./organisation";
import { ACT_Facebook_ShowDetails } from "./search";

page("Kalto_Mobile.Facebook_Organization", {
  title: ["Organizasyon", "Facebook Organization"],
  layout: "BottomBar_PeopleDetail",
  class: ["Layout", "Page"],
  // Each lookup has its own loading state, so a slow list of reports doesn't hold back the
  // manager. An empty list draws nothing, not even the heading.
  content: ({ Employee }) => (
    <Container class={["spacingInnerMedium", "gapMedium"]}>
      <Container class="orgCard">
        <Text class={["orgTitle", "textCenter"]} heading={2} text={Employee.Ename} />
        <Text class={["orgSecText", "textCenter"]} text={Employee.PlansText} />
      </Container>
      <DataView source={DS_EmployeeManager} args={[Employee]} loading={<Loading />}>
        {(manager) => <Manager of={manager} />}
      </DataView>
      <DataView source={DS_EmployeesReportingToManager} args={[Employee]} loading={<Loading />}>
        {(people) => people.length > 0 && <Reports of={people} to={Employee} />}
      </DataView>
    </Container>
  ),
});

/**
 * Opens the details page directly and gives no title, while a tap in the list of reports passes
 * cardTitle through ACT_Facebook_ShowDetails.
 */
const Manager = ({ of: manager }: { of: Employee }) => (
  <>
    <Text heading={5} text={["YÖNETİCİ", "MANAGER"]} />
    <Container
      class="orgList"
      onTap={() => open("Kalto_Mobile.Facebook_Details", { Employee: manager })}
      may={employees}
    >
      <PersonRow name={manager.Ename} title={manager.PlansText} />
    </Container>
  </>
);

/**
 * The outer Ename is the person whose page this is and belongs in the heading; the row function
 * has its own Ename, that of the person reporting.
 */
const Reports = ({ of: people, to: { Ename } }: { of: readonly Employee[]; to: Employee }) => (
  <>
    <Text heading={5} text={[`ÇALIŞANA (${Ename}) BAĞLI KİŞİLER `, `People who are reporting to ${Ename}`]} />
    <ListView
      class="orgList"
      of={people}
      page={10}
      row="listItemBorderBottom"
      onTap={ACT_Facebook_ShowDetails}
      may={employees}
    >
      {({ Ename, PlansText }) => <PersonRow name={Ename} title={PlansText} />}
    </ListView>
  </>
);
