/*
 * Shows a sample line for each text style, drawn from one list of texts and classes that is built
 * once, when the module loads.
 */
import { page } from "../runtime/pages";
import type { StyleClass } from "../theme/style";
import { Container } from "../widgets/Container";
import { Text } from "../widgets/Text";

/**
 * The literal types matter: with plain numbers, a template such as TextHeading3 would no longer be
 * checked as a StyleClass.
 */
const levels = [1, 2, 3, 4, 5, 6] as const;

/** The text sizes of the theme, and below them those that grow with the window. */
const lines: [text: string, style?: StyleClass][] = [
  ["Normal text"],
  ...levels.map((level): [string, StyleClass] => [`Heading ${level}`, `TextHeading${level}`]),
  ["Normal text", "normalText"],
  ...levels.map((level): [string, StyleClass] => [`Heading ${level}`, `h${level}Text`]),
];

page("Kalto_Mobile.Typography", {
  title: ["Tipografi", "Typography"],
  layout: "BottomBar_HomeArea",
  content: () => (
    <Container class={["spacingInnerMedium", "gapSmall"]}>
      {lines.map(([text, style]) => (
        <Text key={`${text}${style}`} class={style} text={text} />
      ))}
    </Container>
  ),
});
