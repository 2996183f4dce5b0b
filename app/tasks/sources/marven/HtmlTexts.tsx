/*
 * Decodes the formatted texts of a task from Base64 and renders each as a heading with its HTML
 * below. The decoding is the source of the `DataView`, so the markup only handles readable text.
 */
import type { TaskData } from "../../../../model/tasks";
import { fromBase64 } from "../../../device/base64";
import { DataView } from "../../../runtime/DataView";
import { Container } from "../../../widgets/Container";
import { Html } from "../../../widgets/Html";
import { Heading } from "../../core/detailPage";

/** The formatted texts of a task, each under its heading. */
export const HtmlTexts = ({ of: data }: { of: TaskData }) => (
  <DataView source={DS_TaskHtmlData} args={[data]}>
    {(texts) =>
      texts.map(({ Text, Value }, place) => (
        <Container key={place} class="taskDetailsContainer">
          <Heading text={Text} />
          {Value.trim() && <Html class="richText" of={Value} />}
        </Container>
      ))
    }
  </DataView>
);

/**
 * `TextDecoder` reads the bytes as UTF-8, where a Turkish letter such as "ş" takes two of them.
 */
const DS_TaskHtmlData = ({ HtmlData }: TaskData) =>
  HtmlData.map(({ Text, Value }) => ({ Text, Value: new TextDecoder().decode(fromBase64(Value)) }));
