/*
 * Draws the form with which a manager rewards or thanks someone, with a tab for each. Both tabs
 * work on one view, in fields whose names end in the kind; that lets `Choices`, `Words` and `Send`
 * serve both without mixing their entries. The reward tab adds a delivery date and three rows of
 * tiles. Nothing is decided here: a tap on a tile goes to `judge`, the send button to `checkNote`,
 * and the person and the category are picked on pages of their own.
 */
import type { ComponentChildren } from "preact";
import { inAYear, startOf } from "../../model/dates";
import { impactDegrees, impactTypes, rewardLevels } from "../../model/rewards";
import { rewardManagers } from "../../model/roles";
import { change } from "../runtime/objects";
import { page } from "../runtime/pages";
import { open } from "../runtime/stack";
import type { Wording } from "../runtime/texts";
import { useProblem } from "../runtime/validation";
import { Button } from "../widgets/Button";
import { Container, Row } from "../widgets/Container";
import { DatePicker } from "../widgets/DatePicker";
import { Empty } from "../widgets/Empty";
import { Icon } from "../widgets/Icon";
import { Image } from "../widgets/Image";
import * as icons from "../widgets/icons";
import { PickRow } from "../widgets/PickRow";
import { Tab, TabContainer } from "../widgets/TabContainer";
import { Text } from "../widgets/Text";
import { TextArea } from "../widgets/TextArea";
import { TextBox } from "../widgets/TextBox";
import banner from "./pictures/banner.svg";
import Bronze from "./pictures/bronze.svg";
import Gold from "./pictures/gold.svg";
import Silver from "./pictures/silver.svg";
import { checkNote, isBegun, type Judgement, judge } from "./rewards";
import type { GrivoInstantRewardViewModel, Kind } from "./views";

page("Kalto_GrivoInstantReward.GrivoInstantReward_OverviewMobile", {
  title: ["grivo Anlık Ödüllendirme", "grivo Instant Reward"],
  layout: "BottomBar_HomeArea",
  class: ["Layout", "Page", "grivoInstantRewardPage"],
  // The view holds the entries of both tabs, so the question is asked for the whole form and not
  // just for the tab in sight.
  loses: ({ GrivoInstantRewardViewModel: view }) => isBegun(view),
  // `ButtonVisibility` decides whether the reward tab holds a form. Without it, a message gives
  // the reason and a button leads to the other tab; tabs count from 0, so `ShownTab: 1` is the
  // second. Giving thanks does not depend on the flag.
  content: ({ GrivoInstantRewardViewModel: view }) => (
    <>
      <Image class="grivoInstantRewardHeaderImg" src={banner} />
      <TabContainer of={view} at="ShownTab">
        <Tab title={["Ödüllendir", "Reward"]}>
          {view.ButtonVisibility ? (
            <Reward of={view} />
          ) : (
            <Container class="grivoInstantRewardForm">
              <Empty icon={icons.info} text={view.HRFullName ? noPrices : noApprover} />
              <Button
                caption={["Teşekkür mesajı yaz", "Write a thank-you note"]}
                for={rewardManagers}
                onTap={() => change(view, { ShownTab: 1 })}
              />
            </Container>
          )}
        </Tab>
        <Tab title={["Teşekkür et", "Felicitation"]}>
          <Container class="grivoInstantRewardForm">
            <Choices of={view} kind="Felicitation" />
            <Words of={view} kind="Felicitation" />
            <Send of={view} kind="Felicitation" />
          </Container>
        </Tab>
      </TabContainer>
    </>
  ),
});

/**
 * Shown when `HRFullName` is empty. That is tested first, so this text also wins when the prices
 * are missing as well.
 */
const noApprover: Wording = [
  "Ödüllerinizi onaylayacak bir İnsan Kaynakları iş ortağınız kayıtlı değil. Yine de teşekkür mesajı gönderebilirsiniz.",
  "You have no HR business partner on record to approve your rewards. You can still thank people.",
];

/**
 * Shown when there is an approver but rewards are still switched off.
 */
const noPrices: Wording = [
  "Ödül tutarları şu anda bilinmiyor. Yine de teşekkür mesajı gönderebilirsiniz.",
  "The prices of rewards are not known right now. You can still thank people.",
];

/**
 * For the parts that both tabs use. `kind` completes the field names: `ProjectTitle` with "Reward"
 * becomes `ProjectTitleReward`.
 */
interface Props {
  of: GrivoInstantRewardViewModel;
  kind: Kind;
}

/**
 * Drawn only while `ButtonVisibility` is set. The earliest date is the start of today, not the
 * present moment, so the hour does not rule out today; both limits are worked out anew at each
 * drawing. The prices come from the view and read the same in both languages. As such a caption
 * does not name the level, the badge carries the name as its alternative text.
 */
const Reward = ({ of: view }: { of: GrivoInstantRewardViewModel }) => (
  <Container class="grivoInstantRewardForm">
    <Choices of={view} kind="Reward" />
    <Words of={view} kind="Reward" />
    <DatePicker
      class="grivoInstantRewardField"
      of={view}
      at="DeliveryDateReward"
      label={["Teslim Tarihi", "Delivery Date"]}
      placeholder={["Tarih Seçiniz", "Select Date"]}
      earliest={startOf("day", new Date())}
      latest={inAYear(new Date())}
    />
    <Tiles
      of={view}
      at="ImpactType"
      label={["Etki Alanı", "Area of Impact"]}
      captions={impactTypes}
      picture={(key) => <Icon class="imageLarge" of={areas[key]} />}
    />
    <Tiles
      of={view}
      at="ImpactDegree"
      label={["Etki Derecesi", "Degree of Impact"]}
      captions={impactDegrees}
      picture={(key) => <Stars count={degrees[key]} />}
    />
    <Tiles
      of={view}
      at="RewardLevel"
      label={["Ödül Seviyesi", "Reward Level"]}
      captions={{
        Bronze: `${view.BronzeRewardPrice} TL`,
        Silver: `${view.SilverRewardPrice} TL`,
        Gold: `${view.GoldRewardPrice} TL`,
      }}
      picture={(key) => <Image class="imageLarge" src={badges[key]} alt={rewardLevels[key]} />}
    />
    <Send of={view} kind="Reward" />
  </Container>
);

/**
 * Looked up with the key of a tile, so an area added to `impactTypes` needs an icon here too.
 */
const areas = { Department: icons.team, Region: icons.compass, Global: icons.globe };
/**
 * The number of stars for each degree: "Medium" gives 2, and `Stars` then draws the places 0 and
 * 1.
 */
const degrees = { Low: 1, Medium: 2, High: 3 };
/**
 * The shorthand makes the import names the keys, which is why they are capitalised: they have to
 * equal the reward levels.
 */
const badges = { Bronze, Silver, Gold };

/** A person with one to three stars above them. */
const Stars = ({ count }: { count: number }) => (
  <Container class="alignChildrenCenter">
    <Row>
      {Array.from({ length: count }, (_, place) => (
        <Icon key={place} class="iconFilled" of={icons.star} />
      ))}
    </Row>
    <Icon class="imageMedium" of={icons.person} />
  </Container>
);

/**
 * `At` ties the parts together: for `ImpactDegree`, `captions` must have a text for each degree,
 * and `picture` is called with degrees and nothing else.
 */
interface TilesProps<At extends keyof Judgement> {
  of: GrivoInstantRewardViewModel;
  at: At;
  label: Wording;
  captions: Readonly<Record<Judgement[At], Wording>>;
  picture: (key: Judgement[At]) => ComponentChildren;
}

/** Three tiles, of which one is chosen. */
function Tiles<At extends keyof Judgement>({ of: view, at, label, captions, picture }: TilesProps<At>) {
  // A problem noted at this field turns the label red. As a hook, the call has to stay at the top
  // of the component, outside the loop over the tiles.
  const isMissing = useProblem(view, at) !== undefined;
  return (
    <Container class="gapSmall">
      <Text class={["textLarge", "textSemiBold", isMissing && "textDanger"]} text={label} />
      <Row class="grivoInstantRewardTiles">
        {(Object.keys(captions) as Judgement[At][]).map((key) => {
          // The field holds a single key, so at most one tile is marked, and none while the field
          // matches no key. The tiles stand in the order in which `captions` lists its keys.
          const isChosen = view[at] === key;
          return (
            <Container
              key={key}
              class={isChosen ? "grivoInstantRewardButtonOnClick" : "grivoInstantRewardButton"}
              isChosen={isChosen}
              may={rewardManagers}
              changes
              onTap={() => judge(view, at, key)}
            >
              {picture(key)}
              <Text class="grivoinstantrewardtext" text={captions[key]} />
            </Container>
          );
        })}
      </Row>
    </Container>
  );
}

/** The fields for who gets it, and what for. */
const Choices = ({ of: view, kind }: Props) => (
  <>
    <PickRow
      class="grivoInstantRewardField"
      of={view}
      at={`GrivoInstantRewardUser${kind}`}
      label={texts[kind].person}
      prompt={["Lütfen bir kişi seçiniz.", "Please select a person."]}
      text={view[`GrivoInstantRewardUser${kind}`]?.Ename}
      may={rewardManagers}
      onTap={() =>
        open(`Kalto_GrivoInstantReward.GrivoInstantReward_SearchUserMobile${kind}`, {
          GrivoInstantRewardViewModel: view,
        })
      }
    />
    <PickRow
      class="grivoInstantRewardField"
      of={view}
      at={`GrivoInstantRewardMobile${kind}`}
      label={texts[kind].category}
      prompt={["Lütfen bir kategori seçiniz.", "Please select a category."]}
      text={view[`GrivoInstantRewardMobile${kind}`]?.Name}
      base64={view[`GrivoInstantRewardMobile${kind}`]?.Base64}
      may={rewardManagers}
      onTap={() =>
        open(`Kalto_GrivoInstantReward.GrivoInstantReward_${kind}List`, { GrivoInstantRewardViewModel: view })
      }
    />
  </>
);

/**
 * The title is worded alike for both kinds, while label and prompt of the message come from
 * `texts`. Each kind writes to its own pair of fields, such as `ProjectTitleFelicitation` and
 * `ContentFelicitation`.
 */
const Words = ({ of: view, kind }: Props) => (
  <>
    <TextBox
      class="grivoInstantRewardField"
      of={view}
      at={`ProjectTitle${kind}`}
      label={["Proje Başlığı", "Project Title"]}
      placeholder={["Lütfen proje başlığını yazınız.", "Please type project title."]}
    />
    <TextArea
      class="grivoInstantRewardField"
      of={view}
      at={`Content${kind}`}
      lines={4}
      label={texts[kind].message}
      placeholder={texts[kind].messagePrompt}
    />
  </>
);

/**
 * The view contains both notes at once, so `kind` has to tell `checkNote` which one is meant.
 */
const Send = ({ of: view, kind }: Props) => (
  <Button caption={["Gönder", "Send"]} for={rewardManagers} may={rewardManagers} onTap={() => checkNote(view, kind)} />
);

/**
 * The outer keys are the two kinds, so `texts[kind]` always finds an entry. The constant may stand
 * at the end because it is read while a page is drawn, after the module has run.
 */
const texts = {
  Reward: {
    person: ["Ödül Sahibi", "Reward Owner"],
    category: ["Ödül Kategorisi", "Reward Category"],
    message: ["Ödül Mesajı", "Reward Message"],
    messagePrompt: ["Lütfen ödül mesajınızı yazınız.", "Please type your reward message."],
  },
  Felicitation: {
    person: ["Teşekkür Sahibi", "Felicitation Owner"],
    category: ["Teşekkür Kategorisi", "Felicitation Category"],
    message: ["Tebrik Mesajı", "Felicitation Message"],
    messagePrompt: ["Lütfen tebrik mesajınızı yazınız.", "Please type your felicitation message."],
  },
} as const;
