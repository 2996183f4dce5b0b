/*
 * Builds the pages that stand between a user and a protected document: the PIN prompt, two
 * notices, the choice of a month and the entry of a one-time code. `unlock.ts` decides which of
 * them comes first, and both the prompt and the notices can be passed over. From the choice of a
 * month on, one `DocumentView` holds the state: the month and the consent are set on the selection
 * page, the code on the last one. What differs between documents is read from the
 * `ProtectedDocument`, so the pages need no cases of their own.
 */
import { employees } from "../../model/roles";
import { AskPin } from "../patterns/AskPin";
import { infoPage } from "../patterns/infoPage";
import { PictureHead } from "../patterns/PictureHead";
import { DataView } from "../runtime/DataView";
import { inOneLine } from "../runtime/format";
import { page } from "../runtime/pages";
import { open } from "../runtime/stack";
import { Button } from "../widgets/Button";
import { CheckBox } from "../widgets/CheckBox";
import { Container } from "../widgets/Container";
import { Text } from "../widgets/Text";
import { TextBox } from "../widgets/TextBox";
import { ACT_RequestCode, ACT_ShowDocument, DS_DocumentView } from "./code";
import type { ProtectedDocument } from "./documents";
import { PeriodField } from "./PeriodField";
import folder from "./pictures/folder.svg";
import { ValidateDocumentPin } from "./unlock";
import type { DocumentView } from "./view";

/** Defines the pages on the way to a protected document; `feature.ts` declares them. */
export function protectedPages(document: ProtectedDocument): void {
  const { name } = document;

  // For the name "Payslip" this is `Kalto_Mobile.Payslip_Ask_PIN`, the page that `unlock` opens
  // when a PIN is stored and biometrics are not chosen.
  page(`Kalto_Mobile.${name}_Ask_PIN`, {
    title: ["PIN doğrulama", "PIN validation"],
    layout: "Plain_PopOver",
    // The prompt knows nothing of documents, so the closure adds the one whose selection page is
    // to open after the PIN.
    content: () => <AskPin text={document.askPin} onDone={(view) => ValidateDocumentPin(view, document)} />,
  });

  // Shown on top of the profile settings when the user has chosen neither biometrics nor a PIN.
  // The notice after it takes its page name from the document itself instead of a template, and
  // its OK button leads to the apps page.
  page(`Kalto_Mobile.${name}_Info_Page`, infoPage(document.chooseFirst));
  page(
    document.noBiometrics,
    infoPage(noBiometrics, { onOk: () => open("Kalto_Mobile.Apps", {}, { close: document.noBiometrics }) }),
  );

  // No underscore before "Selection": `openSelection` in `unlock.ts` builds the same name.
  page(`Kalto_Mobile.${name}Selection`, {
    title: document.selectionTitle,
    layout: "BottomBar_Documents",
    content: () => (
      <>
        <PictureHead picture={folder} />
        <DataView source={DS_DocumentView}>{(view) => <Selection of={document} view={view} />}</DataView>
      </>
    ),
  });

  page(`Kalto_Mobile.${name}_OTP`, {
    title: document.codeTitle,
    layout: "BottomBar_Documents",
    // This page is given its `DocumentView` by whoever opens it, while the selection page gets one
    // from `DS_DocumentView`. That way the month chosen earlier is still at hand when the code is
    // entered.
    content: ({ DocumentView }) => (
      <>
        <PictureHead picture={document.picture} />
        <Code of={document} view={DocumentView} />
      </>
    ),
  });
}

/**
 * `as const` keeps this a pair of texts; without it the type would be an array of strings of no
 * particular length.
 */
const noBiometrics = [
  "Üzgünüz, cihazınızda biyometrik kimlik doğrulama desteklenmiyor. Lütfen profilinize giderek ayarlar kısmında PIN seçeneğini seçiniz.",
  "Sorry, biometric authentication is not supported on your device. Please choose PIN option under settings in your profile.",
] as const;

interface Props {
  of: ProtectedDocument;
  view: DocumentView;
}

/**
 * The button is there only while the consent is ticked, so `ACT_RequestCode` cannot be reached
 * from this page without it, and unticking takes the button away again. A document without
 * `noMonths` passes undefined as `none`. The English consent comes from the document, the Turkish
 * one is the same for all.
 */
const Selection = ({ of: document, view }: Props) => (
  <Container class={["overviewCardContainer", "gapMedium"]}>
    <Text
      text={[
        "İlgili yıl ve aya ait seçilen dönem kapsamında güncel bordronuzu ilişkin olarak bu alanda görüntüleme yapabilirsiniz.",
        "You can view the payroll information here for the related month and year.",
      ]}
    />
    <PeriodField source={document.months} none={document.noMonths?.()} of={view} at="SelectedDate">
      <CheckBox
        of={view}
        at="AgreementCheckbox"
        label={[
          "Şirket etik ilkeleri kapsamında, tüm bilgilerin tamamen kişiye özel ve gizli olduğunu kabul eder ve hiçbir şekilde 3. kişilerle paylaşmayacağımı taahhüt ederim.",
          document.consent,
        ]}
      />
      {view.AgreementCheckbox && (
        <Button caption={["Göster", "Display"]} for={employees} onTap={() => ACT_RequestCode(view, document)} />
      )}
    </PeriodField>
  </Container>
);

/**
 * `PhoneNumber` must be filled before this is drawn, as the text tells where the code went. The
 * field takes at most five characters into `OTPCode`, and `ACT_ShowDocument` receives the same
 * view, so month and code arrive together.
 */
const Code = ({ of: document, view }: Props) => (
  <Container class={["overviewCardContainer", "gapMedium"]}>
    <Text
      heading={5}
      text={[
        `Lütfen ${inOneLine(view.PhoneNumber)} numaralı telefonunuza iletilen tek seferlik kodu giriniz.`,
        `Please enter the one time code we sent to show payslip ${inOneLine(view.PhoneNumber)}`,
      ]}
    />
    <TextBox
      of={view}
      at="OTPCode"
      kind="code"
      max={5}
      placeholder={["Lütfen tek seferlik şifrenizi giriniz.", "Please enter your one-time password"]}
      required={["Bu alan zorunludur.", "This field is required"]}
    />
    <Button caption={["Devam et", "Enter"]} for={employees} onTap={() => ACT_ShowDocument(view, document)} />
  </Container>
);
