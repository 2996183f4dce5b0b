/*
 * Draws sample screens with the app's widgets and style classes, one at a time, chosen by the hash
 * of the address. `draw` waits for the feature classes, looks the hash up in `screens` and renders
 * the result into the body, or an index of links where nothing is found. A link changes the hash,
 * which calls `draw` again. Screens build their frame with `Page`, and their text boxes share the
 * one `sample`. The buttons get no handlers here, and the texts are fixed.
 */
import { type ComponentChildren, render } from "preact";
import "./base.css";
import { Entity } from "../../model/entity";
import { create } from "../runtime/objects";
import { Badge } from "../widgets/Badge";
import { Button } from "../widgets/Button";
import { Carousel } from "../widgets/Carousel";
import { Container } from "../widgets/Container";
import { Icon } from "../widgets/Icon";
import { Image } from "../widgets/Image";
import * as icons from "../widgets/icons";
import { Tab, TabContainer } from "../widgets/TabContainer";
import { Text } from "../widgets/Text";
import { TextBox } from "../widgets/TextBox";
import { loadFeatureClasses, styleOf } from "./style";

/**
 * Gives the text boxes something to bind to: they take the object as `of` and the name of a field
 * as `at`, so renaming a field means changing each `at` that names it.
 */
class Sample extends Entity {
  Text = "01.03.2025";
  /**
   * Boxes bound to this field also get a placeholder; those bound to `Text` get none.
   */
  Empty = "";
}
/**
 * Made once for the module, not per draw, so the screens bind to the same object: the phone field
 * of `signin` and the start date of `popup` both use its `Text`.
 */
const sample = create(Sample, {});

/**
 * What the style classes look like together, without the app and its data: `npm run dev`, then
 * /app/theme/gallery.html#tasks. The single controls are in /app/widgets/gallery.html.
 */
const screens: Record<string, () => ComponentChildren> = {
  // With neither `title` nor `bar`, `Page` adds no header and no bottom bar, so the screen's own
  // header and footer stand alone in the main area.
  signin: () => (
    <Page>
      <Container class="loginHeader">
        <Image class="imageLoginHeader" src="/icon.svg" />
        <Container class="loginWelcomeMessageContainer">
          <Text class="loginWelcomeMessage" text="Hoş geldiniz" />
        </Container>
      </Container>
      <Container class={["loginTabContainer", "gapMedium"]}>
        <TextBox class="phoneInput" of={sample} at="Text" label="Telefon numarası" />
        <Button class="loginbutton" caption="SMS ile giriş yap" />
        <Button class="btnSecondary" caption="SSO ile giriş yap" />
      </Container>
      <Container class="loginFooter">
        <Container class="infoContainer">
          <Icon of={icons.info} />
          <Text
            class="infoText"
            text={'Beyaz yaka kullanıcılarımızın "SSO ile giriş yap" seçeneği ile giriş yapması gerekmektedir.'}
          />
        </Container>
      </Container>
    </Page>
  ),
  // The apps stand in a plain `div` that borrows the classes of a `Gallery` through `styleOf`,
  // while the carousels take their items as `of` and a function that draws one item.
  home: () => (
    <Page bar>
      <Container class={["backgroundBrandPrimary", "spacingInnerMedium", "gapSmall"]}>
        <Container class={["flexRow", "justifyContentSpaceBetween", "alignChildrenCenter"]}>
          <Text class={["textWhite", "textLargest", "textBold"]} text="KALTO+" />
          <Container class={["flexRow", "gapSmall"]}>
            <Container class={["homeSearchBtn", "alignChildrenCenter", "justifyContentCenter"]}>
              <Icon class="textWhite" of={icons.search} />
            </Container>
            <Container class={["homeChatBotBtn", "alignChildrenCenter", "justifyContentCenter"]}>
              <Icon class="iconThemeColor" of={icons.document} />
            </Container>
          </Container>
        </Container>
        <Text class="topBarSaluteText" text="Günaydın, Ayşe" />
      </Container>
      <Carousel class="carouselSectionAnn" of={["Yeni yıl takvimimiz yayında", "Çalışan memnuniyeti anketi sonuçları"]}>
        {(title) => (
          <Container class="carouselCardAnn">
            <Container class="homeAnnouncementCardImage" />
            <Container class="homeAnnouncementCardText">
              <Text class="carouselText" text={title} />
            </Container>
          </Container>
        )}
      </Carousel>
      <Container class="homeAppContainer">
        <div class={styleOf("Gallery", "homeAppGallery").container}>
          {(["İzin taleplerim", "Bordro", "Yemek menüsü", "Servis", "Toplantılar", "Masraf girişi"] as const).map(
            (name) => (
              <Container class="homeAppCard">
                <Icon class="homeAppIcon" of={icons.document} />
                <Text class="homeAppText" text={name} />
              </Container>
            ),
          )}
        </div>
      </Container>
      <Container
        class={["flexRow", "justifyContentSpaceBetween", "alignChildrenCenter", "spacingInnerHorizontalMedium"]}
      >
        <Text class="homeCarouselTitle" text="Kampanyalar" />
        <Button class="homeSeeAllButton" caption="Tümünü gör" />
      </Container>
      <Carousel class="homeCalendarCarousel" of={["1 Ocak Perşembe", "20 Mart - 22 Mart"]}>
        {(days) => (
          <Container class="homeCalendarTextContainer">
            <Text class="homeCalendarTitle" text="YILBAŞI" />
            <Text class="homeCalendarBody" text={days} />
          </Container>
        )}
      </Carousel>
    </Page>
  ),
  // Also the ground for `popup` and `message`, which call this function, so a change here shows on
  // three screens. The second tab has no content.
  tasks: () => (
    <Page title="SAP HR görevlerim" bar>
      <Container class="taskSearchArea">
        <Container class="taskSearchBar">
          <Icon of={icons.search} />
          <TextBox class="taskSearchInput" of={sample} at="Empty" placeholder="Ara" />
        </Container>
        <Container class="taskFilterIconContainer">
          <Icon class="taskFilterIcon" of={icons.filter} />
        </Container>
      </Container>
      <TabContainer class="taskTabContainer">
        <Tab title="Görevlerim">
          <Container class="taskList">
            {["Yıllık izin talebi", "Masraf onayı", "Fazla mesai"].map((title) => (
              <Container class="taskRequestListItemCard">
                <Container class={["flexRow", "alignChildrenCenter"]}>
                  <Container class="flexMain">
                    <Text class="taskValueTitle" text={title} />
                    <Text class="taskValueDate" text="12.03.2025" />
                    <Text class="taskValueItemNumber" text="4500012345" />
                    <Text class="taskValueApprover" text="Mehmet Yılmaz" />
                  </Container>
                  <Icon class="searchListIcon" of={icons.right} />
                </Container>
                <Text class="taskValueStatus" text="Onay bekliyor" />
              </Container>
            ))}
          </Container>
        </Tab>
        <Tab title="Taleplerim" />
      </TabContainer>
    </Page>
  ),
  // Without a `title` there is no header from `Page`, so the back button is part of the screen.
  // The cards are numbered from their index: the third, at index 2, shows 3.
  overview: () => (
    <Page bar>
      <Container class="overviewHeader">
        <Image class="headerImageFull" src="/icon.svg" />
        <Container class="overviewNavigationBar">
          <Button class="backButton" icon={icons.left} />
        </Container>
        <Container class="overviewPageTitleContainer">
          <Text class="overviewPageTitle" text="İzin Taleplerim" />
        </Container>
      </Container>
      <Container class="overviewContent">
        <TabContainer class="tabContainer">
          <Tab title="İzinlerim">
            <Container class={["spacingInnerVerticalMedium", "alignChildrenCenter"]}>
              <Text class="leaveRequestSummaryText" text="Kalan izin günü" />
              <Text class="leaveRequestSummaryValue" text="14,5" />
            </Container>
            <Container class="detailItems">
              {["Onay bekleyen", "Gerçekleşmemiş", "Geçmiş izinler", "Resmî tatiller"].map((title, index) => (
                <Container class="detailItem">
                  <Text class="detailItemTitle" text={title} />
                  <Container class="detailItemFooter">
                    <Container class="detailItemFooterItem">
                      <Text class="detailItemSubTitle" text={index + 1} />
                    </Container>
                    <Container class="detailItemButton">
                      <Icon class="iconThemeColor" of={icons.document} />
                    </Container>
                  </Container>
                </Container>
              ))}
            </Container>
          </Tab>
          <Tab title="Tatiller" />
        </TabContainer>
      </Container>
    </Page>
  ),
  // The two directions differ in order as well as in class: the sender's picture follows the text,
  // the receiver's comes before it.
  chat: () => (
    <Page title="">
      <Container class="messageSender">
        <Container class="messageContentSender">
          <Text text="Kaç gün iznim kaldı?" />
        </Container>
        <Image class="proPicHome" src="/icon.svg" />
      </Container>
      <Container class="messageReceiver">
        <Image class="proPicHome" src="/icon.svg" />
        <Container class="messageContentReceiver">
          <Text text="14,5 gün yıllık izniniz bulunuyor. Yeni bir talep oluşturmak ister misiniz?" />
        </Container>
      </Container>
      <Container class="typingArea">
        <TextBox class="inputMessage" of={sample} at="Empty" placeholder="Mesajınızı yazın" />
        <Button class="assistantSendButton" icon={icons.left} />
      </Container>
    </Page>
  ),
  // Both groups hold the same four names. The index in `draw` uses the same section and item
  // classes, so a change to those shows there too.
  apps: () => (
    <Page title="Uygulamalar" bar>
      {["İNSAN KAYNAKLARI", "ÇALIŞMA HAYATI"].map((group) => (
        <Container class="appItemSection">
          <Text class="appsGroupTitle" text={group} />
          <Container class="appItems">
            {["İzin taleplerim", "Bordro", "Ücret mektubu", "Giriş çıkış saatlerim"].map((name) => (
              <Container class="appItem">
                <Icon class="appItemIcon" of={icons.document} />
                <Text class="appItemTitle" text={name} />
              </Container>
            ))}
          </Container>
        </Container>
      ))}
    </Page>
  ),
  // Each row is drawn from its ground class, which is also the switch: `backgroundBrandInfo` picks
  // the unread icon container and the theme colour, the other the read container and `false` as
  // the icon's class. `as const` keeps both names as literal types; without it `ground` would be a
  // mere `string`.
  inbox: () => (
    <Page title="Bildirimler" bar>
      {(["notificationsReadContainer", "backgroundBrandInfo"] as const).map((ground) => (
        <Container class={["notificationsContent", ground, "listItemBorderBottom"]}>
          <Container
            class={
              ground === "backgroundBrandInfo" ? "notificationsUnreadIconContainer" : "notificationsReadIconContainer"
            }
          >
            <Icon class={ground === "backgroundBrandInfo" && "iconThemeColor"} of={icons.document} />
          </Container>
          <Container class="flexMain">
            <Text class="textBold" text="Yeni duyuru" />
            <Text
              class="notificationText"
              text="Yılbaşı takvimi yayınlandı. Tüm resmî tatilleri ve idari izin günlerini uygulamadan görebilirsiniz."
            />
          </Container>
        </Container>
      ))}
      <Container class={["notificationDisasterContainer", "spacingOuterMedium", "spacingInnerMedium"]}>
        <Text text="Afet bildirimi: güvende misiniz?" />
      </Container>
    </Page>
  ),
  profile: () => (
    <Page title="Profilim" bar>
      <Container class="bkgdRed">
        <Image class="proPic" src="/icon.svg" />
        <Text class="profileEmployeeNameText" text="Ayşe Kaya" />
        <Text class="profileEmployeeDetailsText" text="Yazılım Uzmanı" />
        <Text class="profileEmployeeCompanyText" text="Tarven Holding" />
      </Container>
      <Container class={["spacingInnerMedium", "gapMedium"]}>
        <Container class="profDetailsCard">
          <Text class="facebookInfoTitleText" text="E-posta" />
          <Text class="facebookInfoMainText" text="ayse.kaya@tarven.com" />
        </Container>
        <Container class="profEmergency">
          <Icon class="profEmergencyIcon" of={icons.document} />
          <Text class="profEmergencyText" text="Acil durum" />
        </Container>
        <Container class="profLogout">
          <Icon class="profLogoutIcon" of={icons.document} />
          <Text class="profLogoutText" text="Çıkış yap" />
        </Container>
        <Text class="versionText" text="Versiyon: 4.2.1" />
      </Container>
    </Page>
  ),
  // One short and one long title, so that cards with texts of different length can be compared.
  campaigns: () => (
    <Page title="Kampanyalar" bar>
      <Container class={["spacingInnerMedium", "gapMedium"]}>
        {[
          "Spor salonu üyeliğinde %20 indirim",
          "Tiyatro biletlerinde çalışanlarımıza özel fiyatlar ve ön satış fırsatı",
        ].map((title) => (
          <Container class="camovervCard">
            <Container class="camovervImageContainer">
              <Image class="camovervImg" src="/icon.svg" />
            </Container>
            <Container class="camovervWhiteArea">
              <Text class="camovervCampaignCategory" text="SAĞLIK" />
              <Text class="camovervCampaignTitle" text={title} />
              <Container class={["campaingLikeButton", "alignSelfEnd"]}>
                <Text text="24" />
                <Icon class="iconThemeColor" of={icons.document} />
              </Container>
            </Container>
          </Container>
        ))}
      </Container>
    </Page>
  ),
  // The box is an ordinary container centred in a normal page. It doesn't use the `popup`
  // property, so the page keeps `data-scroll` and gets no `data-kind`.
  info: () => (
    <Page>
      <Container class={["flexMain", "alignChildrenCenter", "justifyContentCenter"]}>
        <Container class={["taskErrorPopup", "backgroundSecondary"]}>
          <Icon class={["imageLarger", "iconThemeColor"]} of={icons.document} />
          <Text class={["TextHeading4", "textBold", "taskErrorText"]} text="Bilgi" />
          <Text class="textCenter" text="Lütfen tüm alanları doldurunuz." />
          <Button class="shiftYesButton" caption="Tamam" />
        </Container>
      </Container>
    </Page>
  ),
  // Two pages side by side in a fragment, the popup after the one it covers. `screens` is read
  // only when the function is called, by which time the record is complete; its index type can't
  // promise that `tasks` exists, hence the `?.`.
  popup: () => (
    <>
      {screens.tasks?.()}
      <Page popup title="Filtre">
        <Container class="taskFilterContainer">
          <TextBox of={sample} at="Text" label="Başlangıç tarihi" />
          <TextBox of={sample} at="Empty" label="Bitiş tarihi" placeholder="Tarih Seçiniz" />
        </Container>
        <Container class="taskFilterButtonContainer">
          <Button class={["taskFilterButton", "btnSecondary"]} caption="Filtreyi temizle" />
          <Button class="taskFilterButton" caption="Filtrele" />
        </Container>
      </Page>
    </>
  ),
  // The `open` attribute shows the dialog without making it modal: the browser gives it no
  // backdrop and doesn't put it in the top layer. The tasks page below isn't marked as covered,
  // since that depends on the hash being `#popup`.
  message: () => (
    <>
      {screens.tasks?.()}
      <dialog open>
        <div class="message">
          <h2>Onay</h2>
          <p>Talebiniz gönderilecektir, onaylıyor musunuz?</p>
          <div class="message-buttons">
            <button type="button">Hayır</button>
            <button type="button" class="message-yes">
              Evet
            </button>
          </div>
        </div>
      </dialog>
    </>
  ),
};

async function draw() {
  // Screens and `Page` call `styleOf`, so they are built only after this wait. If it fails,
  // nothing is rendered by this call.
  await loadFeatureClasses();
  // Read after the wait, not before: when the hash changes during loading, each pending call finds
  // the current one, whichever ends last. `#tasks` becomes `tasks`.
  const screen = screens[location.hash.slice(1)];
  // Rendering into the same body again lets Preact update the earlier tree instead of adding a
  // second one. The index lists the keys of `screens` in the order they are written, so a new
  // screen gets its link by itself.
  render(
    <div class="app">
      {screen?.() ?? (
        <Page title="Theme">
          <Container class="appItemSection">
            <Container class="appItems">
              {Object.keys(screens).map((name) => (
                <a class={styleOf("Container", "appItem").container} href={`#${name}`}>
                  <Icon class="appItemIcon" of={icons.document} />
                  <Text class="appItemTitle" text={name} />
                </a>
              ))}
            </Container>
          </Container>
        </Page>
      )}
    </div>,
    document.body,
  );
}
// Registered before the first call, so a change of hash while that one still waits also leads to a
// drawing.
addEventListener("hashchange", draw);
// Runs up to its `await` and then lets the module finish. `places`, declared below, is therefore
// set before a `Page` with a bar reads it; drawing without that wait would throw a ReferenceError.
draw();

/**
 * The order here is the order in the bar. Each key is also the caption, and `Page` compares it
 * with `tasks` to choose the selected entry and the badge of 12, whatever screen is shown.
 */
const places = { home: icons.home, tasks: icons.tasks, apps: icons.apps, people: icons.people, inbox: icons.bell };

/**
 * Puts the children between an optional header and an optional bottom bar.
 */
function Page({
  title,
  bar,
  popup,
  children,
}: {
  /**
   * Compared with `undefined`, not tested for truth, so a title without text still brings the
   * header with its back button.
   */
  title?: string;
  bar?: boolean;
  popup?: boolean;
  children: ComponentChildren;
}) {
  // `|| undefined` matters because Preact writes `false` into a data attribute as text, and a
  // selector for the attribute's presence would match it. On `#popup` the tasks page gets
  // `data-covered` and the popup doesn't. The hash is read here because `popup` reuses the tasks
  // screen as it is and has no way to pass it a property.
  return (
    <section
      class={`page ${styleOf("Page").container}`}
      data-kind={popup && "popup"}
      data-covered={(!popup && location.hash === "#popup") || undefined}
    >
      {title !== undefined && (
        <header class="page-header">
          <button type="button" class="page-back" aria-label="back" />
          <h1>{title}</h1>
          <div class="page-extra" />
        </header>
      )}
      <main class="page-main" data-scroll={!popup || undefined}>
        {children}
      </main>
      {bar && (
        <nav class="bottom-bar">
          <Container class="customBottomBar">
            {Object.entries(places).map(([name, icon]) => (
              <Container key={name} class={name === "tasks" ? "customBottomBarSelected" : "menuItem"}>
                <Icon class={name === "tasks" ? "customBottomBarIconThemed" : "customBottomBarIcon"} of={icon} />
                <Text class={["textSmallest", name === "tasks" ? "textPrimary" : "textBlack"]} text={name} />
                <Container class="customBottomBarBadgeContainer">
                  <Badge class="badgeOver" caption={name === "tasks" ? 12 : 0} />
                </Container>
              </Container>
            ))}
          </Container>
        </nav>
      )}
    </section>
  );
}
