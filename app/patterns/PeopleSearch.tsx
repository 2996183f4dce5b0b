import type { Entity } from "../../model/entity";
import type { Employee } from "../../model/people";
import type { Role } from "../../model/roles";
import type { Wording } from "../runtime/texts";
import * as icons from "../widgets/icons";
import { PersonRow } from "./PersonRow";
import { SearchPage } from "./SearchPage";
import { DS_Facebook_Result } from "./threeLetters";

interface Props<View extends Entity> {
  of: View;
  max?: number;
  typed(view: View): unknown;
  /** Takes the place of the directory's search, where not everybody whom that finds may be chosen. */
  find?: (view: View) => Promise<readonly Employee[] | undefined>;
  /** What the empty box says, where it is not the directory itself. */
  hint?: Wording;
  /** Shows positions, sites and numbers, to tell namesakes apart where a wrong choice would cost something. */
  positions?: boolean;
  onTap(person: Employee): unknown;
  may?: readonly Role[];
}

/** The search in the directory, to look at people or to choose one. */
export const PeopleSearch = <View extends Entity & { Search: string; HasMore: boolean }>({
  positions,
  hint = directory,
  ...props
}: Props<View>) => (
  <SearchPage
    find={DS_Facebook_Result}
    {...props}
    placeholder={["Kişi ara", "Find people"]}
    hint={{ class: "searchPlaceholderBkgd", icon: icons.people, text: hint }}
    heading
    hasMore={({ HasMore }) => HasMore}
  >
    {({ Ename, PlansText, Campst, Pernr }) => (
      <PersonRow name={Ename} title={positions ? [PlansText, Campst, Pernr].filter(Boolean).join(", ") : undefined} />
    )}
  </SearchPage>
);

const directory: Wording = [
  "En az 3 karakter girerek Tarven Holding bünyesinde çalışan kişileri ad veya soyad bilgisi ile arayabilirsiniz.",
  "By entering at least 3 characters, you can search for Tarven Holding employees by name and surname.",
];
