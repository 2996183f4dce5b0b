/*
 * Defines the popups that search for a person, one under each name in the list and all with the
 * same content. What is typed, found and tapped goes to the flows of `personSearch.ts`, which
 * share the one view handed over when the popup opens. The pages are defined as a side effect of
 * importing the module.
 */
import { SearchPage } from "../../patterns/SearchPage";
import { page } from "../../runtime/pages";
import { leavePages } from "../../runtime/stack";
import { Button } from "../../widgets/Button";
import { Container, Row } from "../../widgets/Container";
import { Icon } from "../../widgets/Icon";
import * as icons from "../../widgets/icons";
import { Text } from "../../widgets/Text";
import { ACT_SelectUser, DS_SearchUser_Result, OCH_SearchUser } from "./personSearch";
import type { PersonSearch } from "./source";

/**
 * The type admits only declared pages whose names end in `SearchUserModel_NewEdit`, so a misspelt
 * name doesn't compile.
 */
const names: readonly PersonSearch[] = [
  "Kalto_Mobile.TaskSearchUserModel_NewEdit",
  "Kalto_Mobile.Tasks_Marven_SearchUserModel_NewEdit",
  "Kalto_Mobile.Tasks_Morpa_SearchUserModel_NewEdit",
  "Kalto_Mobile.Tasks_Tolvik_SearchUserModel_NewEdit",
];

for (const name of names) {
  page(name, {
    layout: "PopOver",
    title: "Kullanıcı ara",
    // The view carries the input to be filled, so the popup needs no other parameter.
    content: ({ TaskSearchUserModel: view }) => (
      <SearchPage
        of={view}
        placeholder="Kullanıcı ara"
        max={100}
        typed={OCH_SearchUser}
        find={DS_SearchUser_Result}
        hint={{
          icon: icons.people,
          text: [
            "En az 3 karakter girerek arayabilirsiniz.",
            "By entering at least 3 characters, you can search for Tarven Holding employees by name and surname.",
          ],
        }}
        hasMore={({ HasMore }) => HasMore}
        onTap={(person) => ACT_SelectUser(person, view)}
      >
        {({ ItemText }) => (
          <Row class="personLine">
            <Text class="flexMain" text={ItemText} />
            <Icon class="searchListIcon" of={icons.right} />
          </Row>
        )}
      </SearchPage>
    ),
    // Leaves without calling `ACT_SelectUser`, so the input keeps the person it had.
    foot: () => (
      <Container class="taskFilterButtonContainer">
        <Button
          class={["taskFilterButton", "btnSecondary"]}
          caption={["Vazgeç", "Cancel"]}
          onTap={() => leavePages()}
        />
      </Container>
    ),
  });
}
