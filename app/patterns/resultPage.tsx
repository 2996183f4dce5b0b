import { employees, type Role } from "../../model/roles";
import type { PageOptions } from "../runtime/pages";
import { leavePages, open } from "../runtime/stack";
import type { Wording } from "../runtime/texts";
import { Button } from "../widgets/Button";
import { Container } from "../widgets/Container";
import { Icon } from "../widgets/Icon";
import * as icons from "../widgets/icons";
import { Text } from "../widgets/Text";
import { start } from "./starts";

declare module "./starts" {
  interface Starts {
    NAV_GotoTaskOverview: true;
  }
}

export interface Again {
  caption: Wording;
  for: readonly Role[];
  onTap: () => unknown;
}

/**
 * Says that something is done, and leads on: to the same once more, to the other features, home and, for a
 * request that others decide on, to the tasks.
 */
export const resultPage = (
  message: Wording,
  again?: Again,
  home: Wording = ["Ana sayfaya git", "Go home"],
  isDecided = false,
): PageOptions<object> => ({
  title: ["İşlem sonucu", "Result"],
  layout: "BottomBar_AppsArea",
  class: "backgroundBrandInfo",
  message: () => message,
  content: () => (
    <Container class="resultPage">
      <Container class={["infoIcon", "infoIconDone"]}>
        <Icon of={icons.check} class="imageMedium" />
      </Container>
      <Text class="meetingConfirmationText" heading={2} text={message} />
      {again && <Button {...again} />}
      <Button
        class={ways}
        caption={["Uygulamalara git", "Go to apps"]}
        for={employees}
        onTap={() => open("Kalto_Mobile.Apps", {}, { close: "all" })}
      />
      <Button class={ways} caption={home} for={employees} onTap={() => leavePages("all")} />
      {isDecided && (
        <Button
          class={ways}
          caption={["Görevler'e Git", "Go to tasks"]}
          for={employees}
          onTap={async () => {
            await leavePages("all");
            await start("NAV_GotoTaskOverview");
          }}
        />
      )}
    </Container>
  ),
});

/** They lie where its user has just sent the form: a second tap would lead on before the message is read. */
const ways = ["btnSecondary", "readFirst"] as const;
