/*
 * Builds the pages through which staff hand over coupons: a menu and a search page for each coupon
 * site, and one page, shared by the sites, with the coupons of a chosen person. The pages are
 * registered when the module is loaded. From the menu, the manual way leads through the search to
 * a person, then to that person's coupons, where a button passes one coupon to ACT_SaveDeliver.
 * The site travels along as an argument of the navigation calls, while the search itself lives in
 * the view object that its page receives.
 */
import { couponSites } from "../../model/benefits";
import { couponOwners, couponStaff } from "../../model/roles";
import { PictureHead } from "../patterns/PictureHead";
import { SearchPage } from "../patterns/SearchPage";
import { Tile } from "../patterns/Tile";
import { commit } from "../runtime/objects";
import { page } from "../runtime/pages";
import { hasRole } from "../runtime/session";
import { open } from "../runtime/stack";
import { searchList } from "../runtime/systemTexts";
import { Button } from "../widgets/Button";
import { Container, Row } from "../widgets/Container";
import { Empty } from "../widgets/Empty";
import { Icon } from "../widgets/Icon";
import * as icons from "../widgets/icons";
import { ListView } from "../widgets/ListView";
import { Text } from "../widgets/Text";
import { CouponLines } from "./CouponLines";
import {
  ACT_NavigateCurrentAcountEmployeeBenefit,
  ACT_NavigateToSearchEmployee,
  ACT_SaveDeliver,
  DS_CurrentAccountEmployeeOnDate,
  DS_FirmEmployee,
  searchPages,
} from "./handover";
import picture from "./pictures/coupons.svg";

/**
 * Shared by the menu's tile and the search page it leads to, so that the page bears the caption
 * that was tapped.
 */
const byHand = ["Manuel teslim et", "Deliver manually"] as const;

/**
 * Keyed by site. The loop below destructures the entry at once, so a site in couponSites without
 * an entry here would throw while the module loads.
 */
const menus = {
  main: { name: "Kalto_Benefit_Mobile.DeliverHelp", title: ["Ayniyat teslim et", "Benefit coupons"] },
  tilvan: {
    name: "Kalto_Benefit_Mobile.DeliverHelp_Tilvan",
    title: ["Ayniyat teslim et - Tilvan", "Benefit coupons - Tilvan"],
  },
} as const;

// The loop's constant is new in each round, so the handlers below keep the site of their own page:
// a tap on the "tilvan" menu starts a search with "tilvan", whichever round ran last.
for (const site of couponSites) {
  const { name, title } = menus[site];
  page(name, {
    title,
    layout: "BottomBar_Documents",
    content: () => (
      <>
        <PictureHead picture={picture} />
        <Container class="overviewContent">
          <Container class="benefitMenu" for={couponStaff}>
            <Tile
              title={["QR kod ile teslim et", "Deliver with QR code"]}
              icon={icons.scan}
              may={couponStaff}
              onTap={() => open("Kalto_Benefit_Mobile.ScanQRCode")}
            />
            <Tile
              title={byHand}
              icon={icons.person}
              may={couponStaff}
              onTap={() => ACT_NavigateToSearchEmployee(site)}
            />
          </Container>
        </Container>
      </>
    ),
  });

  // The name is looked up in handover's searchPages by the same site key, so the table there must
  // also cover each site.
  page(searchPages[site], {
    title: byHand,
    layout: "BottomBar_AppsArea",
    class: "backgroundPrimary",
    // The view carries the search text and the HasMore flag; the button commits this same object.
    // The tap passes on the site beside the employee, because the page of coupons is registered
    // once and can't tell the site from its own name.
    content: ({ EmployeeHelpOverview: view }) => (
      <SearchPage
        of={view}
        find={DS_FirmEmployee}
        pause={300}
        button={
          <Container class="benefitSearchBarButtonContainer">
            <Button class="benefitSearchBarButton" caption={searchList} onTap={() => commit(view)} />
          </Container>
        }
        none={["Burada kuponu olan kimse bulunamadı.", "No one with coupons for this place was found."]}
        hasMore={({ HasMore }) => HasMore}
        onTap={(employee) => ACT_NavigateCurrentAcountEmployeeBenefit(site, employee)}
        may={couponStaff}
      >
        {({ FullName, PNR }) => (
          <Row class="benefitPerson">
            <Row class="benefitPersonNames">
              <Text class="textLarge" text={FullName} />
              <Text class="textLarge" text={PNR} />
            </Row>
            <Icon class="searchListIcon" of={icons.right} />
          </Row>
        )}
      </SearchPage>
    ),
  });
}

page("Kalto_Benefit_Mobile.CurrentAcountEmployeeBenefit_View", {
  title: ["Ayniyat teslim et", "Deliver help"],
  layout: "BottomBar_AppsArea",
  class: "backgroundPrimary",
  // The role is checked before the source is called: without a coupon owner's role the list gets
  // an empty array, DS_CurrentAccountEmployeeOnDate doesn't run, and the notice that there is
  // nothing to hand over appears.
  content: ({ AccountWithBenefit: employee }) => (
    <ListView
      class={["benefitList", "spacingInnerHorizontalMedium"]}
      of={hasRole(...couponOwners) ? DS_CurrentAccountEmployeeOnDate(employee) : []}
      page={10}
      empty={
        <Empty
          icon={icons.gift}
          text={["Burada teslim edilecek kupon yok.", "There are no coupons to hand over here."]}
        />
      }
    >
      {(coupon) => (
        <Row class="deliverHelpContainer">
          <CouponLines of={coupon} />
          <Button
            caption={["Teslim et", "Hand over"]}
            for={couponStaff}
            may={couponStaff}
            onTap={() => ACT_SaveDeliver(coupon)}
          />
        </Row>
      )}
    </ListView>
  ),
});
