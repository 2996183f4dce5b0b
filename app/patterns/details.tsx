import type { PageOptions } from "../runtime/pages";
import { leavePages } from "../runtime/stack";
import { back } from "../runtime/systemTexts";
import { Button, IconButton } from "../widgets/Button";
import { Container } from "../widgets/Container";
import * as icons from "../widgets/icons";
import { Text } from "../widgets/Text";

/** On a page that reports a failure: leads to what the system said of it. */
export const DetailsLink = ({ onTap }: { onTap: () => unknown }) => (
  <Button
    kind="ButtonHeader"
    class="taskErroLink"
    caption={["Detay görüntülemek için tıklayınız.", "Click to view details"]}
    onTap={onTap}
  />
);

/** The full text of a failure, as the system wrote it. */
export const detailsPage = <P extends object>(text: (params: P) => string): PageOptions<P> => ({
  title: "",
  layout: "FullPage",
  content: (params) => (
    <>
      <Container class="overviewNavigationBar">
        <IconButton
          class={["backButton", "iconThemeColor"]}
          icon={icons.left}
          label={back}
          onTap={() => leavePages()}
        />
      </Container>
      <Container class={["ScrollContainer", "flexMain", "spacingInnerLarge", "spacingOuterTopLargest"]}>
        <Text text={text(params)} />
      </Container>
    </>
  ),
});
