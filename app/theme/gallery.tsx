import { type ComponentChildren, render } from "preact";
import "./base.css";
import { type Classes, type Kind, loadFeatureClasses, styleOf } from "./style";

/**
 * What the theme looks like, without the app: `npm run dev`, then /app/theme/gallery.html#tasks.
 * The markup is only as much of a widget as its looks need.
 */
const screens: Record<string, () => ComponentChildren> = {
  signin: () => (
    <Page>
      <Box class="loginHeader">
        <Picture class="imageLoginHeader" />
        <Box class="loginWelcomeMessageContainer">
          <Say class="loginWelcomeMessage">Hoş geldiniz</Say>
        </Box>
      </Box>
      <Box class={["loginTabContainer", "gapMedium"]}>
        <Field class="phoneInput" label="Telefon numarası" value="+90 532 000 00 00" />
        <Tap class="loginbutton">SMS ile giriş yap</Tap>
        <Tap class="btnSecondary">SSO ile giriş yap</Tap>
      </Box>
      <Box class="loginFooter">
        <Box class="infoContainer">
          <Sign />
          <Say class="infoText">
            Beyaz yaka kullanıcılarımızın "SSO ile giriş yap" seçeneği ile giriş yapması gerekmektedir.
          </Say>
        </Box>
      </Box>
    </Page>
  ),
  home: () => (
    <Page bar>
      <Box class={["backgroundBrandPrimary", "spacingInnerMedium", "gapSmall"]}>
        <Box class={["flexRow", "justifyContentSpaceBetween", "alignChildrenCenter"]}>
          <Say class={["textWhite", "textLargest", "textBold"]}>KALTO+</Say>
          <Box class={["flexRow", "gapSmall"]}>
            <Box class={["homeSearchBtn", "alignChildrenCenter", "justifyContentCenter"]}>
              <Sign class="textWhite" />
            </Box>
            <Box class={["homeChatBotBtn", "alignChildrenCenter", "justifyContentCenter"]}>
              <Sign class="iconThemeColor" />
            </Box>
          </Box>
        </Box>
        <Say class="topBarSaluteText">Günaydın, Ayşe</Say>
      </Box>
      <Slides class="carouselSectionAnn">
        {["Yeni yıl takvimimiz yayında", "Çalışan memnuniyeti anketi sonuçları"].map((title) => (
          <Box class="carouselCardAnn">
            <Box class="homeAnnouncementCardImage" />
            <Box class="homeAnnouncementCardText">
              <Say class="carouselText">{title}</Say>
            </Box>
          </Box>
        ))}
      </Slides>
      <Box class="homeAppContainer">
        <div class={styleOf("Gallery", "homeAppGallery").container}>
          {(["İzin taleplerim", "Bordro", "Yemek menüsü", "Servis", "Toplantılar", "Masraf girişi"] as const).map(
            (name, index) => (
              <Box class={["homeAppCard", `homeAppCard${(index + 1) as 1 | 2 | 3 | 4 | 5 | 6}`]}>
                <Sign class="homeAppIcon" />
                <Say class="homeAppText">{name}</Say>
              </Box>
            ),
          )}
        </div>
      </Box>
      <Box class={["flexRow", "justifyContentSpaceBetween", "alignChildrenCenter", "spacingInnerHorizontalMedium"]}>
        <Say class="homeCarouselTitle">Kampanyalar</Say>
        <Tap class="homeSeeAllButton">Tümünü gör</Tap>
      </Box>
      <Slides class="homeCalendarCarousel">
        <Box class="homeCalendarTextContainer">
          <Say class="homeCalendarTitle">YILBAŞI</Say>
          <Say class="homeCalendarBody">1 Ocak Perşembe</Say>
        </Box>
        <Box class="homeCalendarTextContainer">
          <Say class="homeCalendarTitle">RAMAZAN BAYRAMI</Say>
          <Say class="homeCalendarBody">20 Mart - 22 Mart</Say>
        </Box>
      </Slides>
    </Page>
  ),
  tasks: () => (
    <Page title="SAP HR görevlerim" bar>
      <Box class="taskSearchArea">
        <Box class="taskSearchBar">
          <Sign />
          <Field class="taskSearchInput" placeholder="Ara" />
        </Box>
        <Box class="taskFilterIconContainer">
          <Sign class="taskFilterIcon" />
        </Box>
      </Box>
      <Tabs class="taskTabContainer" names={["Görevlerim", "Taleplerim"]} />
      <Box class="taskList">
        {["Yıllık izin talebi", "Masraf onayı", "Fazla mesai"].map((title) => (
          <Box class="taskRequestListItemCard">
            <Box class={["flexRow", "alignChildrenCenter"]}>
              <Box class="flexMain">
                <Say class="taskValueTitle">{title}</Say>
                <Say class="taskValueDate">12.03.2025</Say>
                <Say class="taskValueItemNumber">4500012345</Say>
                <Say class="taskValueApprover">Mehmet Yılmaz</Say>
              </Box>
              <Sign class="searchListIcon" />
            </Box>
            <Say class="taskValueStatus">Onay bekliyor</Say>
          </Box>
        ))}
      </Box>
    </Page>
  ),
  overview: () => (
    <Page bar>
      <Box class="overviewHeader">
        <Picture class="headerImageFull" />
        <Box class="overviewNavigationBar">
          <Tap class="backButton" sign />
        </Box>
        <Box class="overviewPageTitleContainer">
          <Say class="overviewPageTitle">İzin Taleplerim</Say>
        </Box>
      </Box>
      <Box class="overviewContent">
        <Tabs class="tabContainer" names={["İzinlerim", "Tatiller"]} />
        <Box class={["spacingInnerVerticalMedium", "alignChildrenCenter"]}>
          <Say class="leaveRequestSummaryText">Kalan izin günü</Say>
          <Say class="leaveRequestSummaryValue">14,5</Say>
        </Box>
        <Box class="detailItems">
          {["Onay bekleyen", "Gerçekleşmemiş", "Geçmiş izinler", "Resmî tatiller"].map((title, index) => (
            <Box class="detailItem">
              <Say class="detailItemTitle">{title}</Say>
              <Box class="detailItemFooter">
                <Box class="detailItemFooterItem">
                  <Say class="detailItemSubTitle">{index + 1}</Say>
                </Box>
                <Box class="detailItemButton">
                  <Sign class="iconThemeColor" />
                </Box>
              </Box>
            </Box>
          ))}
        </Box>
      </Box>
    </Page>
  ),
  form: () => (
    <Page title="Yeni talep">
      <Box class={["spacingInnerMedium", "gapMedium"]}>
        <Field label="Başlık" value="Ofis sandalyesi" />
        <Field label="Açıklama" placeholder="Açıklama giriniz" area />
        <Field label="Tutar" value="abc" problem="Lütfen geçerli bir tutar giriniz." />
        <Field label="Sicil" value="10023" disabled />
        <Toggle kind="Switch" label="Bildirim gönder" checked />
        <Toggle kind="Switch" label="Biyometrik giriş" />
        <Toggle kind="CheckBox" label="Okudum, onaylıyorum" checked />
        <Toggle kind="CheckBox" label="Kullanıcı sözleşmesi" class="taskCheckboxChecked" checked />
        <Toggle kind="RadioButtons" label="Tek seçim" checked />
        <Box class={["flexRow", "flexWrap", "gapSmall"]}>
          <Tap>Gönder</Tap>
          <Tap class="btnSecondary">Vazgeç</Tap>
          <Tap class="btnSuccess">Bağlantı</Tap>
          <Tap class="btnWarning">Uyarı</Tap>
          <Tap disabled>Kapalı</Tap>
        </Box>
        <Tap class="camcomCommentButton">Gönder</Tap>
        <Tap class="camcomCancelButton">Vazgeç</Tap>
        <div class={styleOf("ProgressBar").container}>
          <div class={styleOf("ProgressBar").fill} style={{ width: "40%" }} />
        </div>
        <div class={styleOf("Rating").container}>
          {[1, 2, 3, 4, 5].map((star) => (
            <Sign block={star < 4 ? styleOf("Rating").activeIcon : styleOf("Rating").icon} />
          ))}
        </div>
      </Box>
    </Page>
  ),
  texts: () => (
    <Page title="Typography">
      <Box class={["spacingInnerMedium", "gapSmall"]}>
        {([1, 2, 3, 4, 5, 6] as const).map((level) => (
          <p class={styleOf(`TextHeading${level}`).text}>Başlık {level}</p>
        ))}
        {([1, 2, 3, 4, 5, 6] as const).map((level) => (
          <Say class={`h${level}Text`}>Pencere {level}</Say>
        ))}
        <Say>Text: İğüşçö ıĞÜŞÇÖ</Say>
        <Say class="shiftDateText">shiftDateText</Say>
      </Box>
    </Page>
  ),
  chat: () => (
    <Page title="">
      <Box class="messageSender">
        <Box class="messageContentSender">
          <Say>Kaç gün iznim kaldı?</Say>
        </Box>
        <Picture class="proPicHome" />
      </Box>
      <Box class="messageReceiver">
        <Picture class="proPicHome" />
        <Box class="messageContentReceiver">
          <Say>14,5 gün yıllık izniniz bulunuyor. Yeni bir talep oluşturmak ister misiniz?</Say>
        </Box>
      </Box>
      <Box class="typingArea">
        <Field class="inputMessage" placeholder="Mesajınızı yazın" />
        <Tap class="assistantSendButton" sign />
      </Box>
    </Page>
  ),
  apps: () => (
    <Page title="Uygulamalar" bar>
      {["İNSAN KAYNAKLARI", "ÇALIŞMA HAYATI"].map((group) => (
        <Box class="appItemSection">
          <Say class="appsGroupTitle">{group}</Say>
          <Box class="appItems">
            {["İzin taleplerim", "Bordro", "Ücret mektubu", "Giriş çıkış saatlerim"].map((name) => (
              <Box class="appItem">
                <Sign class="appItemIcon" />
                <Say class="appItemTitle">{name}</Say>
              </Box>
            ))}
          </Box>
        </Box>
      ))}
    </Page>
  ),
  inbox: () => (
    <Page title="Bildirimler" bar>
      {(["notificationsReadContainer", "backgroundBrandInfo"] as const).map((ground) => (
        <Box class={["notificationsContent", ground, "listItemBorderBottom"]}>
          <Box
            class={
              ground === "backgroundBrandInfo" ? "notificationsUnreadIconContainer" : "notificationsReadIconContainer"
            }
          >
            <Sign class={ground === "backgroundBrandInfo" && "iconThemeColor"} />
          </Box>
          <Box class="flexMain">
            <Say class="textBold">Yeni duyuru</Say>
            <Say class="notificationText">
              Yılbaşı takvimi yayınlandı. Tüm resmî tatilleri ve idari izin günlerini uygulamadan görebilirsiniz.
            </Say>
          </Box>
        </Box>
      ))}
      <Box class={["notificationDisasterContainer", "spacingOuterMedium", "spacingInnerMedium"]}>
        <Say>Afet bildirimi: güvende misiniz?</Say>
      </Box>
    </Page>
  ),
  profile: () => (
    <Page title="Profilim" bar>
      <Box class="bkgdRed">
        <Picture class="proPic" />
        <Say class="profileEmployeeNameText">Ayşe Kaya</Say>
        <Say class="profileEmployeeDetailsText">Yazılım Uzmanı</Say>
        <Say class="profileEmployeeCompanyText">Tarven Holding</Say>
      </Box>
      <Box class={["spacingInnerMedium", "gapMedium"]}>
        <Box class="profDetailsCard">
          <Say class="facebookInfoTitleText">E-posta</Say>
          <Say class="facebookInfoMainText">ayse.kaya@tarven.com</Say>
        </Box>
        <Box class="profEmergency">
          <Sign class="profEmergencyIcon" />
          <Say class="profEmergencyText">Acil durum</Say>
        </Box>
        <Box class="profLogout">
          <Sign class="profLogoutIcon" />
          <Say class="profLogoutText">Çıkış yap</Say>
        </Box>
        <Say class="versionText">Versiyon: 4.2.1</Say>
      </Box>
    </Page>
  ),
  campaigns: () => (
    <Page title="Kampanyalar" bar>
      <Box class={["spacingInnerMedium", "gapMedium"]}>
        {[
          "Spor salonu üyeliğinde %20 indirim",
          "Tiyatro biletlerinde çalışanlarımıza özel fiyatlar ve ön satış fırsatı",
        ].map((title) => (
          <Box class="camovervCard">
            <Box class="camovervImageContainer">
              <Picture class="camovervImg" />
            </Box>
            <Box class="camovervWhiteArea">
              <Say class="camovervCampaignCategory">SAĞLIK</Say>
              <Say class="camovervCampaignTitle">{title}</Say>
              <Box class={["campaingLikeButton", "alignSelfEnd"]}>
                <Say>24</Say>
                <Sign class="iconThemeColor" />
              </Box>
            </Box>
          </Box>
        ))}
      </Box>
    </Page>
  ),
  info: () => (
    <Page>
      <Box class={["flexMain", "alignChildrenCenter", "justifyContentCenter"]}>
        <Box class={["taskErrorPopup", "backgroundSecondary"]}>
          <Sign class={["imageLarger", "iconThemeColor"]} />
          <Say class={["TextHeading4", "textBold", "taskErrorText"]}>Bilgi</Say>
          <Say class="textCenter">Lütfen tüm alanları doldurunuz.</Say>
          <Tap class="shiftYesButton">Tamam</Tap>
        </Box>
      </Box>
    </Page>
  ),
  popup: () => (
    <>
      {screens.tasks?.()}
      <section class={`page ${styleOf("Page").container}`} data-kind="popup">
        <Header title="Filtre" />
        <main class="page-main">
          <Box class="taskFilterContainer">
            <Field label="Başlangıç tarihi" value="01.03.2025" />
            <Field label="Bitiş tarihi" placeholder="Tarih Seçiniz" />
          </Box>
          <Box class="taskFilterButtonContainer">
            <Tap class={["taskFilterButton", "btnSecondary"]}>Filtreyi temizle</Tap>
            <Tap class="taskFilterButton">Filtrele</Tap>
          </Box>
        </main>
      </section>
    </>
  ),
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
  await loadFeatureClasses();
  const screen = screens[location.hash.slice(1)];
  render(
    <div class="app">
      {screen?.() ?? (
        <Page title="Theme">
          <Box class="appItemSection">
            <Box class="appItems">
              {Object.keys(screens).map((name) => (
                <a class={styleOf("Container", "appItem").container} href={`#${name}`}>
                  <Sign class="appItemIcon" />
                  <Say class="appItemTitle">{name}</Say>
                </a>
              ))}
            </Box>
          </Box>
        </Page>
      )}
    </div>,
    document.body,
  );
}
addEventListener("hashchange", draw);
draw();

interface Look {
  class?: Classes;
  children?: ComponentChildren;
}

function Page({ title, bar, children }: { title?: string; bar?: boolean; children: ComponentChildren }) {
  return (
    <section class={`page ${styleOf("Page").container}`} data-covered={/popup/.test(location.hash) || undefined}>
      {title !== undefined && <Header title={title} />}
      <main class="page-main" data-scroll>
        {children}
      </main>
      {bar && (
        <nav class="bottom-bar">
          <Box class="customBottomBar">
            {["Ana Sayfa", "Görevler", "Uygulamalar", "Kişiler", "Bildirimler"].map((name, index) => (
              <Box class={index === 1 ? "customBottomBarSelected" : index % 2 ? "menuItem" : "menuItemLarger"}>
                <Sign class={index === 1 ? "customBottomBarIconThemed" : "customBottomBarIcon"} />
                <Say class={["textSmallest", index === 1 ? "textPrimary" : "textBlack"]}>{name}</Say>
                {index === 1 && (
                  <Box class="customBottomBarBadgeContainer">
                    <span class={styleOf("Badge", "badgeOver").container}>
                      <span class={styleOf("Badge", "badgeOver").caption}>12</span>
                    </span>
                  </Box>
                )}
              </Box>
            ))}
          </Box>
        </nav>
      )}
    </section>
  );
}

function Header({ title }: { title: string }) {
  return (
    <header class="page-header">
      <button type="button" class="page-back" aria-label="back" />
      <h1>{title}</h1>
      <div class="page-extra" />
    </header>
  );
}

function Box({ class: classes, children }: Look) {
  return <div class={styleOf("Container", classes).container}>{children}</div>;
}

function Say({ class: classes, children }: Look) {
  const style = styleOf("Text", classes);
  return <p class={`${style.container} ${style.text}`}>{children}</p>;
}

function Tap({ class: classes, children, sign, disabled }: Look & { sign?: boolean; disabled?: boolean }) {
  const style = styleOf("Button", classes);
  return (
    <button type="button" class={style.container} disabled={disabled}>
      {sign && <Sign block={style.icon} />}
      {children && <span class={style.caption}>{children}</span>}
    </button>
  );
}

function Picture({ class: classes }: Look) {
  return <img class={styleOf("Image", classes).image} src="/icon.svg" alt="" />;
}

function Sign({ class: classes, block }: Look & { block?: string }) {
  return (
    <svg class={block ?? styleOf("Icon", classes).icon} viewBox="0 0 24 24" aria-hidden="true">
      <path d="M5 4h14v16H5zM9 9h6M9 13h6" fill="none" stroke="currentColor" stroke-width="2" stroke-linejoin="round" />
    </svg>
  );
}

interface FieldProps extends Look {
  label?: string;
  value?: string;
  placeholder?: string;
  problem?: string;
  area?: boolean;
  disabled?: boolean;
}

function Field({ class: classes, label, problem, area, ...input }: FieldProps) {
  const style = styleOf(area ? "TextArea" : "TextBox", classes);
  const Input = area ? "textarea" : "input";
  return (
    <div class={style.container}>
      {label && <span class={style.label}>{label}</span>}
      <Input class={style.input} aria-invalid={Boolean(problem)} {...input} />
      {problem && <p class={style.validationMessage}>{problem}</p>}
    </div>
  );
}

function Toggle({ kind, label, checked, class: classes }: Look & { kind: Kind; label: string; checked?: boolean }) {
  const style = styleOf(kind, classes);
  return (
    <label class={style.container || style.itemContainer}>
      <input type="checkbox" class={style.checkboxInput || style.input} defaultChecked={checked} />
      <span class={style.label}>{label}</span>
    </label>
  );
}

function Tabs({ class: classes, names }: Look & { names: string[] }) {
  const style = styleOf("TabContainer", classes);
  return (
    <div class={style.tabBar}>
      {names.map((name, index) => (
        <button type="button" class={style.tab}>
          <span class={index ? style.label : style.activeLabel}>{name}</span>
          {!index && <span class={style.indicator} />}
        </button>
      ))}
    </div>
  );
}

function Slides({ class: classes, children }: Look & { children: ComponentChildren[] }) {
  const style = styleOf("Carousel", classes);
  return (
    <div>
      <div class={style.container}>
        {children.flat().map((slide) => (
          <div class={style.cardLayout}>{slide}</div>
        ))}
      </div>
      <div class={style.pagination}>
        {children.flat().map((_, index) => (
          <span class={index ? style.inactiveDotStyle : style.dotStyle} />
        ))}
      </div>
    </div>
  );
}
