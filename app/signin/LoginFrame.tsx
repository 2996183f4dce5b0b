/*
 * Supplies the header and footer that frame sign-in pages. The header reads the shared page stack
 * each time it renders, so its back button is there only when another page lies below: with one
 * open page there is nothing to go back to, with two the button appears and leaves the upper one.
 */
import type { ComponentChildren } from "preact";
import { AppLogo } from "../patterns/logos";
import { stack } from "../runtime/openPages";
import { leavePages } from "../runtime/stack";
import * as system from "../runtime/systemTexts";
import { IconButton } from "../widgets/Button";
import { Container } from "../widgets/Container";
import { Image } from "../widgets/Image";
import { left } from "../widgets/icons";
import { Text } from "../widgets/Text";
import autumn from "./pictures/autumn.svg";

/** What the sign-in pages share: over the form the season's picture, under it the group's word mark. */
export const LoginHeader = () => (
  <Container class="loginHeader">
    <Image class="imageLoginHeader" src={autumn} />
    {stack.value.length > 1 && (
      <IconButton class="loginBack" icon={left} label={system.back} onTap={() => leavePages()} />
    )}
    <Container class="loginKaltoLogo">
      <AppLogo />
    </Container>
    <Container class="loginWelcomeMessageContainer">
      <Text class="loginWelcomeMessage" text={["Hoş geldiniz", "Welcome"]} />
    </Container>
  </Container>
);

/**
 * Both props are optional: children go above the word mark, and without a handler the mark is
 * given no tap action.
 */
export const LoginFooter = ({ children, onTap }: { children?: ComponentChildren; onTap?: () => void }) => (
  <Container class="loginFooter">
    {children}
    <Container class="loginWordMark" label="KALTO" onTap={onTap}>
      <AppLogo />
    </Container>
  </Container>
);
