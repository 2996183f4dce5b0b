/*
 * Draws one screen of sample controls, chosen by the hash of the address, around a single object
 * in memory. The controls read and write the attributes of `view`; their flows report through
 * `did`, and `Log` shows those reports at the foot, where the browser tests compare them word for
 * word. `draw` runs once for each load of the document: it prepares classes, user and language,
 * and only then renders. Several controls share an attribute, so a change on one can show on
 * another. Labels, texts and the order of controls are relied on by the tests.
 */
import { type ComponentChildren, render } from "preact";
import "../theme/base.css";
import { date, Entity, number } from "../../model/entity";
import { formatDay } from "../runtime/format";
import { Messages, toast } from "../runtime/messages";
import { create } from "../runtime/objects";
import { user } from "../runtime/session";
import { language } from "../runtime/texts";
import { invalid } from "../runtime/validation";
import { loadFeatureClasses } from "../theme/style";
import { Accordion } from "./Accordion";
import { Badge } from "./Badge";
import { BottomSheet, SheetItem } from "./BottomSheet";
import { Button, IconButton } from "./Button";
import { Carousel } from "./Carousel";
import { CheckBox } from "./CheckBox";
import { CodeInput } from "./CodeInput";
import { ColumnChart } from "./ColumnChart";
import { Container, Row } from "./Container";
import { DatePicker } from "./DatePicker";
import { DropDown } from "./DropDown";
import { Empty } from "./Empty";
import { Html } from "./Html";
import { Icon } from "./Icon";
import { IntroScreen } from "./IntroScreen";
import * as icons from "./icons";
import { Gallery, ListView } from "./ListView";
import { Loading } from "./Loading";
import { MapView, type Spot } from "./MapView";
import { ModalBox } from "./ModalBox";
import { MonthCalendar } from "./MonthCalendar";
import { PdfView } from "./PdfView";
import { PickList } from "./PickList";
import { PickRow } from "./PickRow";
import { PinPad } from "./PinPad";
import { QrCode } from "./QrCode";
import { RadioButtons, ToggleButtons } from "./RadioButtons";
import { Scanner } from "./Scanner";
import { SearchBox } from "./SearchBox";
import { Stars } from "./Stars";
import { Switch } from "./Switch";
import { Tab, TabContainer } from "./TabContainer";
import { Text } from "./Text";
import { TextArea } from "./TextArea";
import { TextBox } from "./TextBox";
import { WebFrame } from "./WebFrame";

/** Every control at work, without the app: `npm run dev`, then /app/widgets/gallery.html#fields, or #en/fields. */
class Sample extends Entity {
  /**
   * Holds the name on the `fields` screen and the search text on `sheets`.
   */
  Search = "";
  /**
   * Also takes the SMS code on the `codes` screen.
   */
  Password = "";
  /**
   * Its kind makes a `TextBox` read numbers. Without `decimals`, "3" is written as 3, while "3,5"
   * brings a complaint and leaves the attribute undefined.
   */
  Count = number();
  Amount = number();
  Agreed = false;
  Notify = true;
  Note = "";
  Stars = number();
  Day = date();
  Hour = date();
  Order: "Ascending" | "Descending" = "Descending";
  City = "";
  /**
   * No control writes it here: the flow of the `PickRow` does, as a page would after its own
   * search.
   */
  Site: { Text: string } | undefined = undefined;
  Pin = "";
  Code = "";
  SheetOpen = false;
  BoxOpen = false;
  /**
   * Undefined until the map is tapped, and until then there is no pin.
   */
  Spot: Spot | undefined = undefined;
  Log: readonly string[] = [];
}

/**
 * With two decimals, 12.5 stands in its field as "12,50". Months count from 0, so the hour belongs
 * to 5 January.
 */
const view = create(Sample, { Amount: 12.5, Hour: new Date(2026, 0, 5, 9, 30) });
/**
 * The keys are the values written to `Order`; `listOf` makes pairs of them, in the order they have
 * here.
 */
const orders = {
  Ascending: ["Eskiden yeniye", "Oldest first"],
  Descending: ["Yeniden eskiye", "Newest first"],
} as const;
/**
 * Value and text are the same word, which serves both languages.
 */
const cities = ["Ankara", "İstanbul", "İzmir"].map((city) => [city, city] as const);
/**
 * Both pages point to the same content, object 6, and take size and font from their parent, object
 * 2. Heights count from the bottom, so 760 of 842 puts the line near the top.
 */
const pdf = new Blob([
  `%PDF-1.4
1 0 obj <</Type/Catalog/Pages 2 0 R>> endobj
2 0 obj <</Type/Pages/Kids[3 0 R 4 0 R]/Count 2/MediaBox[0 0 595 842]/Resources<</Font<</F 5 0 R>>>>>> endobj
3 0 obj <</Type/Page/Parent 2 0 R/Contents 6 0 R>> endobj
4 0 obj <</Type/Page/Parent 2 0 R/Contents 6 0 R>> endobj
5 0 obj <</Type/Font/Subtype/Type1/BaseFont/Helvetica>> endobj
6 0 obj <</Length 47>> stream
BT /F 32 Tf 56 760 Td (A page of a document) Tj ET
endstream endobj
trailer <</Root 1 0 R>>`,
]);
/** What the flows have done stands at the foot of each screen; the tests read it there. */
const did = (what: string) => {
  // Assigns a new list, as the type is readonly and a push would not write the attribute.
  view.Log = [...view.Log, what];
};
/**
 * Mixes markup that must survive with handlers, a script, a frame and a `javascript:` link that
 * must not. A test holds the expected result in full, so a change here needs one there.
 */
const letter = `<h4 style="color: green" onclick="did()">Duyuru</h4>
  <p>Bir <b>metin</b> ve <a href="https://example.com/">bağlantı</a>, <a href="javascript:did()">bir başkası</a></p>
  <ul><li>Bir</li><li>İki</li></ul><img src="none" onerror="did()"><script>did()</script><iframe src="/"></iframe>
  <i style="position: fixed; inset: 0"></i>`;
const wait = (seconds = 1) => new Promise((resolve) => setTimeout(resolve, seconds * 1000));
const people = ["Ayşe Yılmaz", "Mehmet Demir", "Zeynep Kaya", "Ali Şahin", "Elif Çelik"];

/** The shorter the text, the longer it takes, as with a server. */
async function findPeople() {
  // Takes the text before the wait, so that "found" names the search it belongs to even if the
  // user has typed on.
  const { Search } = view;
  did(`search ${Search}`);
  // No text takes a second, "A" half of one and "Ali" a quarter, so a later search could overtake
  // an earlier one if both ran at once.
  await wait(1 / (1 + Search.length));
  did(`found ${Search}`);
}

/** Those that fill the page by themselves. */
const whole = ["pdf", "intro", "web", "map"];

/**
 * The keys are the names used in the address. `draw` calls the chosen function once and outside
 * any component, so what it reads from `view` directly stays as it was then. Parts that must
 * follow later changes are components of their own, such as `Route` and `Sheets`.
 */
const screens: Record<string, () => ComponentChildren> = {
  buttons: () => (
    <>
      <Button
        caption={["Gönder", "Send"]}
        icon={icons.send}
        onTap={async () => {
          // Leaves time for more taps while the flow is under way; a test expects a single "sent"
          // from three.
          await wait(0.5);
          did("sent");
        }}
      />
      <Button class="btnSecondary" caption={["Vazgeç", "Cancel"]} onTap={() => toast(["Vazgeçildi", "Canceled"])} />
      <Button caption={["Kapalı", "Disabled"]} disabled />
      <Row class="gapMedium">
        <IconButton icon={icons.search} label={["Ara", "Search"]} />
        <Button kind="FloatingActionButton" icon={icons.plus} label={["Ekle", "Add"]} />
        <Badge caption={12} />
        <Badge class="badgeSuccess" caption={["Onaylandı", "Approved"]} />
      </Row>
      <Row class="taskRequestListItemCard">
        <Container class="flexMain" onTap={() => did("card")}>
          <Text text={["Kart", "Card"]} />
        </Container>
        <IconButton icon={icons.like} label={["Beğen", "Like"]} onTap={() => did("like")} />
      </Row>
      <Loading />
      <Html of={letter} />
    </>
  ),
  // Name is required and Save has `checks`, so with an empty name or an amount like "many" the
  // complaints appear and nothing is logged as saved.
  fields: () => (
    <>
      <TextBox
        of={view}
        at="Search"
        label={["Ad", "Name"]}
        placeholder={["Adınız", "Your name"]}
        required={["Lütfen adınızı giriniz.", "Please enter your name."]}
        onChange={() => did(`name ${view.Search}`)}
      />
      <TextBox of={view} at="Password" kind="password" label={["Şifre", "Password"]} />
      <TextBox of={view} at="Count" label={["Adet", "Count"]} />
      <TextBox of={view} at="Amount" decimals={2} label={["Tutar", "Amount"]} />
      <CheckBox of={view} at="Agreed" label={["Okudum, onaylıyorum", "I have read and I approve"]} />
      <Button caption={["Kaydet", "Save"]} checks onTap={() => did(`saved ${view.Search} ${view.Amount}`)} />
    </>
  ),
  // Both controls for `Order` have the same name for screen readers, and a test takes the last of
  // them: `ToggleButtons` has to stay below `RadioButtons`.
  choices: () => (
    <>
      <Switch of={view} at="Notify" label={["Bildirim gönder", "Send notifications"]} />
      <DropDown
        of={view}
        at="City"
        label={["Şehir", "City"]}
        empty={["Şehir seçiniz", "Select a city"]}
        choices={cities}
      />
      <PickList of={view} at="City" label={["Şehir", "City"]} choices={cities} />
      <PickRow
        of={view}
        at="Site"
        label={["Yer", "Site"]}
        prompt={["Yer seçiniz", "Select a site"]}
        onTap={() => (view.Site = { Text: "Gebze" })}
      />
      <DatePicker
        of={view}
        at="Day"
        label={["Tarih", "Date"]}
        placeholder={["Tarih Seçiniz", "Select Date"]}
        required
      />
      <DatePicker of={view} at="Hour" kind="time" label={["Saat", "Time"]} />
      <RadioButtons of={view} at="Order" label={["Sıralama", "Order"]} choices={orders} />
      <ToggleButtons of={view} at="Order" name={["Sıralama", "Order"]} choices={orders} />
      <Stars of={view} at="Stars" label={["Puanınız", "Your rating"]} onChange={() => did(`${view.Stars} stars`)} />
      <TextArea of={view} at="Note" placeholder={["Yorum ekle", "Add a comment"]} max={300} />
    </>
  ),
  // The mark for today is worked out when the screen is drawn, so it does not move on at midnight.
  calendar: () => (
    <MonthCalendar
      of={view}
      at="Day"
      month={view.Day}
      marks={[{ day: formatDay(new Date()), look: "markBlue", text: ["Bugün", "Today"] }]}
      onTurn={(later) => did(`turned ${later}`)}
    />
  ),
  // `CodeInput` meets a refusal whenever a code is complete, which lets one try how the next code
  // replaces it. The SMS field cuts to five digits by itself: a `maxLength` of 5 would leave
  // "Kodun" of a pasted "Kodunuz: 21551", without a digit.
  codes: () => (
    <>
      <CodeInput of={view} at="Code" onDone={() => invalid(view, "Code", ["Kod yanlış.", "Wrong code."])} />
      <TextBox of={view} at="Password" kind="code" max={5} label={["SMS kodu", "Code by SMS"]} />
      <PinPad of={view} at="Pin" onDone={() => toast(view.Pin)} />
    </>
  ),
  // What is scanned goes straight into the log, as `did` takes the code for its text.
  scan: () => (
    <>
      <Scanner class="barcodeScanner" onCode={did} />
      <QrCode text="KALTO" label={["Örnek kod", "A code"]} />
    </>
  ),
  // The tabs have neither `of` nor `at`, so the container keeps the number of the shown one
  // itself, beginning with 0. What is on the second tab is not drawn before its first visit.
  sheets: () => (
    <>
      <SearchBox of={view} at="Search" onType={findPeople} />
      <Button caption={["Sayfayı aç", "Open the sheet"]} onTap={() => (view.SheetOpen = true)} />
      <Button caption={["Kutuyu aç", "Open the box"]} onTap={() => (view.BoxOpen = true)} />
      <Sheets />
      <TabContainer>
        <Tab title={["Görevlerim", "My tasks"]}>
          <Accordion title={["Ocak", "January"]}>
            <Text text="1" />
          </Accordion>
          <Accordion title={["Şubat", "February"]} open>
            <Text text="2" />
          </Accordion>
        </Tab>
        <Tab title={["Taleplerim", "My requests"]}>
          <Empty icon={icons.document} text={["Talebiniz yok.", "You have no requests."]} />
        </Tab>
      </TabContainer>
    </>
  ),
  gallery: () => (
    <Gallery of={people} row="homeAppCard" onTap={toast} refresh={() => wait(1)}>
      {(name) => (
        <>
          <Icon class="homeAppIcon" of={icons.person} />
          <Text class="homeAppText" text={name} />
        </>
      )}
    </Gallery>
  ),
  // The values are 0, 37, 74, 111 and 148, so the chart also has to cope with a column of nothing.
  chart: () => <ColumnChart label={["Puanlar", "Points"]} of={people.map((name, index) => [name, 37 * index])} />,
  web: () => <WebFrame src="https://example.com/" />,
  pdf: () => <PdfView of={pdf} />,
  map: () => <Route />,
  intro: () => (
    <IntroScreen of={people} onDone={() => toast("done")} onSkip={() => toast("skip")}>
      {(name) => <Text heading={1} text={name} />}
    </IntroScreen>
  ),
  // Five names are more than the `page` of 3 holds. The last list has no rows: it is there for its
  // `empty` text, and its function returns null because there is nothing to draw.
  lists: () => (
    <>
      <Carousel of={people}>
        {(name) => (
          <Container class="homeCalendarTextContainer">
            <Text class="homeCalendarTitle" text={name} />
          </Container>
        )}
      </Carousel>
      <ListView of={people} row={["taskRequestListItemCard", "flexRow"]} page={3} onTap={(name) => toast(name)}>
        {(name) => (
          <>
            <Text class="taskValueTitle" text={name} />
            <Icon of={icons.right} />
          </>
        )}
      </ListView>
      <ListView of={[]} empty={["Kayıt bulunamadı", "Nothing found"]}>
        {() => null}
      </ListView>
    </>
  ),
  // Goes through all that the module exports, so a new icon turns up here without a change.
  icons: () => (
    <Row class={["flexWrap", "gapMedium"]}>
      {Object.entries(icons).map(([name, path]) => (
        <Container key={name} class="alignChildrenCenter">
          <Icon class="imageMedium" of={path} />
          <Text class="textSmallest" text={name} />
        </Container>
      ))}
    </Row>
  ),
};

/**
 * Coordinates are texts. "Nowhere" has none that can be read, so the map shows three marks for
 * four stops, and a test counts on that.
 */
const stops = [
  { Title: "Kadıköy", Latitude: "40.990", Longitude: "29.030" },
  { Title: "Nowhere", Latitude: "", Longitude: "x" },
  { Title: "Pendik", Latitude: "40.880", Longitude: "29.230" },
  { Title: "Gebze", Latitude: "40.803", Longitude: "29.431" },
];

/**
 * A component, so that `view.Spot` is read again at each drawing and the pin can follow it.
 */
const Route = () => (
  <MapView
    places={stops}
    route
    pin={view.Spot}
    onTap={(spot) => {
      // The tap only writes the spot; the pin comes back to the map through `pin`.
      view.Spot = spot;
    }}
  />
);

/**
 * The sheet is handed its attribute and can close itself, as on Escape. The box gets none: it
 * exists while `BoxOpen` is true, and its Ok button ends that.
 */
function Sheets() {
  return (
    <>
      <BottomSheet of={view} at="SheetOpen">
        <SheetItem icon={icons.camera} caption={["Fotoğraf çek", "Take a picture"]} onTap={() => wait(1)} />
        <SheetItem icon={icons.image} caption={["Galeriden seç", "Choose a picture"]} onTap={() => toast("galeri")} />
      </BottomSheet>
      {view.BoxOpen && (
        <ModalBox>
          <Text heading={4} text={["Bilgi", "Information"]} />
          <PickList of={view} at="City" label={["Şehir", "City"]} choices={cities} />
          <Button caption={["Tamam", "Ok"]} onTap={() => (view.BoxOpen = false)} />
        </ModalBox>
      )}
    </>
  );
}

/**
 * Before the first report there is no element at all. The tests join their expected words with the
 * same comma and blank.
 */
const Log = () => (view.Log.length ? <output class="page-foot">{view.Log.join(", ")}</output> : null);

async function draw() {
  // Awaited before the first drawing, since the controls ask for their classes as they draw.
  await loadFeatureClasses();
  user.value = { account: "1", name: "Ayşe", roles: ["WhiteCollar"] };
  // From "#en/fields" comes ["fields", "en"]: the name first, then a language part. "#fields" has
  // no second part and gives Turkish, while any text before the slash gives English. With an empty
  // hash the name is "", no screen matches, and links to all screens are shown, which lead to the
  // Turkish ones.
  const [name = "", english] = location.hash.slice(1).split("/").reverse();
  language.value = english ? "en_US" : "tr_TR";
  render(
    <div class="app">
      <section class="page">
        <main class="page-main" data-scroll>
          <Container class={whole.includes(name) ? "flexMain" : ["spacingInnerMedium", "gapMedium"]}>
            {screens[name]?.() ?? Object.keys(screens).map((other) => <a href={`#${other}`}>{other}</a>)}
          </Container>
        </main>
        <Log />
      </section>
      <Messages />
    </div>,
    document.body,
  );
}
// A browser keeps the document when only the hash changes, and `draw` would not run again.
addEventListener("hashchange", () => location.reload());
void draw();
