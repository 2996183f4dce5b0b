import type { ComponentChildren } from "preact";
import { AppLogo } from "../startup/logos";
import { Container } from "../widgets/Container";
import { Image } from "../widgets/Image";
import { Text } from "../widgets/Text";
import autumn from "./pictures/autumn.svg";

/** What the sign-in pages share: over the form the season's picture, under it the group's word mark. */
export const LoginHeader = () => (
  <Container class="loginHeader">
    <Image class="imageLoginHeader" src={autumn} />
    <Container class="loginKaltoLogo">
      <AppLogo />
    </Container>
    <Container class="loginWelcomeMessageContainer">
      <Text class="loginWelcomeMessage" text={["Hoş geldiniz", "Welcome"]} />
    </Container>
  </Container>
);

export const LoginFooter = ({ children, onTap }: { children?: ComponentChildren; onTap?: () => void }) => (
  <Container class="loginFooter">
    {children}
    <Container class="loginWordMark" label="KALTO" onTap={onTap}>
      <AppLogo />
    </Container>
  </Container>
);
