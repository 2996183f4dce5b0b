import type { ComponentChildren } from "preact";
import type { Role } from "../../model/roles";
import { DataView } from "../runtime/DataView";
import type { Wording } from "../runtime/texts";
import { Loading } from "../widgets/Loading";
import { PickList } from "../widgets/PickList";
import { Text } from "../widgets/Text";
import type { Month } from "./months";
import type { BlueCollarPerformanceViewModel } from "./performance";
import type { DocumentView } from "./view";

type Props = {
  source: () => readonly Month[] | Promise<readonly Month[]>;
  may?: readonly Role[];
  /** Takes the place of the usual words when there is no period. */
  none?: Wording;
  children?: ComponentChildren;
} & ({ of: DocumentView; at: "SelectedDate" } | { of: BlueCollarPerformanceViewModel; at: "DATE" });

/** Asks for the period of a document, among those that have one. When there is none, `children` are left out. */
export const PeriodField = ({ source, may, none = noPeriods, children, ...field }: Props) => (
  <DataView source={source} may={may} loading={<Loading />}>
    {(periods) =>
      periods.length ? (
        <>
          <PickList
            {...(field as { of: DocumentView; at: "SelectedDate" })}
            choices={periods}
            empty={["Bir dönem seçiniz...", "Select a value..."]}
            done={["Tamam", "Done"]}
          />
          {children}
        </>
      ) : (
        <Text class="textBold" text={none} />
      )
    }
  </DataView>
);

const noPeriods: Wording = ["Görüntülenecek bir dönem bulunamadı.", "There are no periods to show."];
