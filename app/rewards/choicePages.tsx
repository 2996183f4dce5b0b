/*
 * Declares the pages on which a manager picks a person and a category, once for rewards and once
 * for thanks. The kind is built into the page names and the view's field names, so its spelling
 * must match both. A pick is handed on together with the kind and the view, which tells the two
 * notes apart.
 */
import { rewardManagers } from "../../model/roles";
import { PeopleSearch } from "../patterns/PeopleSearch";
import { DataView } from "../runtime/DataView";
import { commit } from "../runtime/objects";
import { page } from "../runtime/pages";
import { Container, Row } from "../widgets/Container";
import { Image } from "../widgets/Image";
import { ListView } from "../widgets/ListView";
import { Loading } from "../widgets/Loading";
import { Text } from "../widgets/Text";
import { chooseCategory, choosePerson, findColleagues, listCategories } from "./rewards";

/**
 * Keyed by the same words as the loop below, so that `titles[kind]` finds its pair.
 */
const titles = {
  Reward: ["Ödül Kategorileri", "Reward Categories"],
  Felicitation: ["Teşekkür Kategorileri", "Thank You Categories"],
} as const;

// `as const` keeps the two words as literal types, from which the page names are put together. The
// pass for "Reward" declares the search page ending in `MobileReward` and the page
// `GrivoInstantReward_RewardList`.
for (const kind of ["Reward", "Felicitation"] as const) {
  page(`Kalto_GrivoInstantReward.GrivoInstantReward_SearchUserMobile${kind}`, {
    title: ["Kişi Seçimi", "Select Person"],
    layout: "BottomBar_HomeArea",
    class: "backgroundPrimary",
    // Each kind has its own search object, `SearchReward` or `SearchFelicitation`, so a text typed
    // for one does not turn up in the other.
    content: ({ GrivoInstantRewardViewModel: view }) => (
      <PeopleSearch
        of={view[`Search${kind}`]}
        // Searches after each pause in typing, so that the hits of an earlier text don't stay.
        typed={commit}
        find={findColleagues}
        hint={[
          "En az 3 karakter girerek kişileri ad veya soyad bilgisi ile arayabilirsiniz.",
          "By entering at least 3 characters, you can search for Tarven Holding employees by name and surname.",
        ]}
        positions
        may={rewardManagers}
        onTap={(person) => choosePerson(person, kind, view)}
      />
    ),
  });

  page(`Kalto_GrivoInstantReward.GrivoInstantReward_${kind}List`, {
    title: titles[kind],
    layout: "BottomBar_AppsArea",
    // The categories are not part of the view: `listCategories` is asked for them with the kind as
    // its argument.
    content: ({ GrivoInstantRewardViewModel: view }) => (
      <Container class="spacingInnerMedium">
        <DataView source={listCategories} args={[kind]} may={rewardManagers} loading={<Loading />}>
          {(categories) => (
            <Container class="leaveNewRequestCard">
              <ListView
                of={categories}
                row="listItemBorderBottom"
                page={10}
                may={rewardManagers}
                onTap={(category) => chooseCategory(category, kind, view)}
              >
                {({ Name, Base64 }) => (
                  <Row class={["leaveNewRequestItem", "justifyContentStart", "gapMedium"]}>
                    <Image class="grivoInstantRewardCategory" base64={Base64} />
                    <Text text={Name} />
                  </Row>
                )}
              </ListView>
            </Container>
          )}
        </DataView>
      </Container>
    ),
  });
}
