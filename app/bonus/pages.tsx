/*
 * Shows the sales bonus score of a year, with a chart of its months and the items of one month,
 * and lets the user pick another year. Both pages work on the same view object: picking a year
 * reloads it and opens the overview again. What the overview shows follows from the view's State,
 * which DS_SalesBonus sets.
 */
import { sellers } from "../../model/roles";
import { pickPage } from "../patterns/pickPage";
import { tryAgain } from "../runtime/DataView";
import { formatNumber } from "../runtime/format";
import { page } from "../runtime/pages";
import { open } from "../runtime/stack";
import { say } from "../runtime/texts";
import { Button } from "../widgets/Button";
import { ColumnChart } from "../widgets/ColumnChart";
import { Container, Row } from "../widgets/Container";
import { DropDown } from "../widgets/DropDown";
import { Icon } from "../widgets/Icon";
import * as icons from "../widgets/icons";
import { Gallery } from "../widgets/ListView";
import { Loading } from "../widgets/Loading";
import { PickRow } from "../widgets/PickRow";
import { Text } from "../widgets/Text";
import {
  DS_SalesBonus,
  DS_SalesBonusMonthItems,
  DS_SalesBonusMonthTotal,
  OCH_SalesBonusAfterSelect,
  type SalesBonusViewModel,
  salesBonusMonths,
} from "./bonus";

const title = ["Saha Satış Prim Puanı", "Sales Bonus Score"] as const;
page("Kalto_SalesBonusMobile.SalesBonus_Overview", {
  title,
  layout: "BottomBar_AppsArea",
  // Without a chosen year there is nothing to load. This happens if the employment starts in a
  // later year: with 2026 against a current 2025, the list of years has length 0 and its first
  // entry is undefined. DS_SalesBonus then leaves State at "loading", so without this condition
  // the page would show the loading sign for good.
  content: ({ SalesBonusViewModel: view }) => (
    <Container class="salesbonusMobile" for={sellers}>
      <PickRow
        of={view}
        at="SelectableYear"
        prompt={["Yıl seçiniz.", "Select a year."]}
        onTap={() => open("Kalto_SalesBonusMobile.SalesBonus_SelectYear", { SalesBonusViewModel: view })}
      />
      {view.SelectableYear && <ChosenYear of={view} />}
    </Container>
  ),
});

page(
  "Kalto_SalesBonusMobile.SalesBonus_SelectYear",
  pickPage({
    title,
    may: sellers,
    order: "down",
    among: ({ SalesBonusViewModel }) => SalesBonusViewModel.Years,
    // The handler opens the overview once the year has loaded, and only if no other year was
    // picked in the meantime.
    onPick: (year, { SalesBonusViewModel }) => OCH_SalesBonusAfterSelect(year, SalesBonusViewModel),
  }),
);

function ChosenYear({ of: view }: { of: SalesBonusViewModel }) {
  const { Year, State, SelectableYear } = view;
  // Has to come before the check for a missing Year: each load clears Year first, so a year still
  // on its way would otherwise look like a failed one.
  if (State === "loading") return <Loading />;
  if (State === "none")
    return (
      <Container class="salesbonusNotice">
        <Icon class="imageMedium" of={icons.info} />
        <Text
          class="textBold"
          text={["Saha satış prim puanınız bulunmamaktadır.", "No sales bonus score available."]}
        />
      </Container>
    );
  // What remains without a Year here is a failed load. Trying again reuses the view, so the chosen
  // year and month are kept.
  if (!Year)
    return (
      <Container class="salesbonusNotice">
        <Icon class="imageMedium" of={icons.warning} />
        <Text text={view.Failure} />
        <Button class="btnSecondary" caption={tryAgain} onTap={() => DS_SalesBonus(view)} />
      </Container>
    );
  // Undefined if no month is chosen or the year lacks it, as with "December" in a year that so far
  // ends in March. The total is then left out and the list of items is empty.
  const month = DS_SalesBonusMonthTotal(view);
  const year = SelectableYear?.Text;
  // A month whose number is out of range, such as 13, has no Name; its column is still drawn, with
  // an empty caption. The drop-down writes straight to the view's Month, from which the total and
  // the items are derived, so changing the month needs no request.
  return (
    <>
      <Container class="chartBackground">
        <Text heading={5} text={[`${year} Ortalama: ${Year.Average}`, `${year} Average: ${Year.Average}`]} />
        <ColumnChart
          class="salesBonusChart"
          label={title}
          of={Year.Months.map(({ Name, Total }) => [Name ? say(salesBonusMonths[Name]) : "", Total])}
        />
      </Container>
      <Row class={["flexWrap", "gapMedium"]}>
        <Container class="salesBonusHalf">
          {month && <Text heading={5} text={[`Toplam: ${month.Total}`, `Total: ${month.Total}`]} />}
        </Container>
        <Container class="salesBonusHalf">
          <DropDown of={view} at="Month" choices={salesBonusMonths} empty={["Ay", "Month"]} />
        </Container>
      </Row>
      <Gallery of={DS_SalesBonusMonthItems(view)} row="appItemSalesBonus" empty={null}>
        {({ KEY, VALUE }) => (
          <>
            <Row class="gapSmall">
              <Container class="salesBonusDot" />
              <Container class="flexMain">
                <Text text={KEY} />
              </Container>
            </Row>
            <Text class={["textBold", "textLarge", "textRight"]} text={formatNumber(Number(VALUE))} />
          </>
        )}
      </Gallery>
    </>
  );
}
