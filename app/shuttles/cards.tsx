/*
 * Builds the cards that show a shuttle, its driver and other facts about it. ShuttleCard is the
 * compact form and leaves its right side to the caller, while InfoCard is a titled frame that
 * DriverCard fills with name, number and call button. The cards read their shuttle from the props
 * and keep no state of their own.
 */
import type { ComponentChildren } from "preact";
import { phoneText } from "../../model/phone";
import { riders } from "../../model/roles";
import type { Shuttle } from "../../model/shuttles";
import type { Wording } from "../runtime/texts";
import type { Classes } from "../theme/style";
import { IconButton } from "../widgets/Button";
import { Container, Row } from "../widgets/Container";
import * as icons from "../widgets/icons";
import { Text } from "../widgets/Text";
import { ACT_ShuttleDriver_Call } from "./registration";

/**
 * The caller decides what a card does: the list of shuttles puts a plain arrow icon at the right,
 * the pin page a button that sends the request.
 */
interface Props {
  of: Shuttle;
  /**
   * Added after the common inner spacing. The request pages pass cardShuttle in the list and
   * carouselCardShuttle over the map.
   */
  class: Classes;
  /** Stands at the right. */
  children: ComponentChildren;
}

/** A shuttle in a list or over a map: its route, who answers for it, and the vehicle. */
export const ShuttleCard = ({ of: shuttle, class: look, children }: Props) => (
  <Container class={["spacingInnerMedium", look]}>
    <Row class="gapMedium">
      <Container class="flexMain">
        <Text class="shuttleTitle" text={shuttle.RouteName} />
        <Container class="shuttlePair">
          <Text class="shuttleSubtitle" text={["Servis Sorumlusu:", "Shuttle Contact:"]} />
          <Text class="shuttleSubtitle" text={shuttle.ShuttleContact} />
        </Container>
      </Container>
      {children}
    </Row>
    <Container class={["shuttleCarInfoContainer", "shuttlePair", "spacingOuterTopSmall", "spacingInnerTopSmall"]}>
      <Text class="shuttleLicense" text={shuttle.CarLicensePlate} />
      <Text class="shuttleBrand" text={shuttle.CarBrand} />
    </Container>
  </Container>
);

/** Facts about one's own shuttle. */
export const InfoCard = ({ title, children }: { title: Wording; children: ComponentChildren }) => (
  <Container class="shuttleDetailItem">
    <Text class="shuttleDetailItemTitle" heading={2} text={title} />
    <Container class={["shuttleCarInfoContainer", "spacingOuterTopSmall", "spacingInnerTopSmall"]}>
      {children}
    </Container>
  </Container>
);

/**
 * The number goes through phoneText for display only; the button beside it calls the
 * DriverPhoneNumber as it is stored. A change to the display format therefore leaves calling
 * alone.
 */
export const DriverCard = ({ of: shuttle }: { of: Shuttle }) => (
  <InfoCard title={["SÜRÜCÜ BİLGİLERİ", "DRIVER INFORMATION"]}>
    <Row class="gapMedium">
      <Container class="flexMain">
        <Text class="shuttleSubtitle" text={shuttle.DriverName} />
        <Text class="shuttlePhoneText" text={phoneText(shuttle.DriverPhoneNumber)} />
      </Container>
      <CallDriver of={shuttle} />
    </Row>
  </InfoCard>
);

/**
 * Takes the whole shuttle, because ACT_ShuttleDriver_Call picks the number out of it. The button
 * shows just an icon, so the label has to say what it does.
 */
export const CallDriver = ({ of: shuttle }: { of: Shuttle }) => (
  <IconButton
    class="profDetailsIcons"
    icon={icons.phone}
    label={["Sürücüyü ara", "Call the driver"]}
    may={riders}
    onTap={() => ACT_ShuttleDriver_Call(shuttle)}
  />
);
