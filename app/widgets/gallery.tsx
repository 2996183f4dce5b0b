import { type ComponentChildren, render } from "preact";
import "../theme/base.css";
import { Entity, number } from "../../model/entity";
import { invalid, Messages, toast } from "../runtime/messages";
import { create } from "../runtime/objects";
import { language } from "../runtime/texts";
import { loadFeatureClasses } from "../theme/style";
import { Badge } from "./Badge";
import { Button, IconButton } from "./Button";
import { Carousel } from "./Carousel";
import { CheckBox } from "./CheckBox";
import { Container, Row } from "./Container";
import { Html } from "./Html";
import { Icon } from "./Icon";
import * as icons from "./icons";
import { ListView } from "./ListView";
import { Loading } from "./Loading";
import { Text } from "./Text";
import { TextBox } from "./TextBox";

/** Every control at work, without the app: `npm run dev`, then /app/widgets/gallery.html#fields, or #en/fields. */
class Sample extends Entity {
  Search = "";
  Password = "";
  Count = number();
  Amount = number();
  Agreed = false;
}

const view = create(Sample, { Amount: 12.5 });
const wait = (seconds = 1) => new Promise((resolve) => setTimeout(resolve, seconds * 1000));
const people = ["Ayşe Yılmaz", "Mehmet Demir", "Zeynep Kaya", "Ali Şahin", "Elif Çelik"];

const screens: Record<string, () => ComponentChildren> = {
  buttons: () => (
    <>
      <Button caption={["Gönder", "Send"]} icon={icons.send} onTap={() => wait(2)} />
      <Button class="btnSecondary" caption={["Vazgeç", "Cancel"]} onTap={() => toast(["Vazgeçildi", "Cancelled"])} />
      <Button caption={["Kapalı", "Disabled"]} disabled />
      <Row class="gapMedium">
        <IconButton icon={icons.search} label={["Ara", "Search"]} />
        <Button kind="FloatingActionButton" icon={icons.plus} label={["Ekle", "Add"]} />
        <Badge caption={12} />
        <Badge class="badgeSuccess" caption={["Onaylandı", "Approved"]} />
      </Row>
      <Loading />
      <Html
        of={'<p>Bir <b>metin</b> ve <a href="https://example.com">bağlantı</a></p><ul><li>Bir</li><li>İki</li></ul>'}
      />
    </>
  ),
  fields: () => (
    <>
      <TextBox of={view} at="Search" label={["Ad", "Name"]} placeholder={["Adınız", "Your name"]} required />
      <TextBox of={view} at="Password" kind="password" label={["Şifre", "Password"]} />
      <TextBox of={view} at="Count" label={["Adet", "Count"]} />
      <TextBox of={view} at="Amount" decimals={2} label={["Tutar", "Amount"]} />
      <CheckBox of={view} at="Agreed" label={["Okudum, onaylıyorum", "I have read and I approve"]} />
      <Button
        caption={["Kontrol et", "Check"]}
        onTap={() => invalid(view, "Search", ["Lütfen adınızı giriniz.", "Please enter your name."])}
      />
    </>
  ),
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

async function draw() {
  await loadFeatureClasses();
  const [name = "", english] = location.hash.slice(1).split("/").reverse();
  language.value = english ? "en_US" : "tr_TR";
  render(
    <div class="app">
      <section class="page">
        <main class="page-main" data-scroll>
          <Container class={["spacingInnerMedium", "gapMedium"]}>
            {screens[name]?.() ?? Object.keys(screens).map((other) => <a href={`#${other}`}>{other}</a>)}
          </Container>
        </main>
      </section>
      <Messages />
    </div>,
    document.body,
  );
}
addEventListener("hashchange", () => location.reload());
void draw();
