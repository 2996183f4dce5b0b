/*
 * Draws the list of surveys, the form for one of them and the two pages that can follow sending. A
 * tap in the list goes through openSurvey, which drops earlier answers; DS_Questions then loads
 * the questions, and the inputs write into those objects. ACT_SurveySendBtn reads the same objects
 * and opens the error page or the success page.
 */
import type { ComponentChildren } from "preact";
import { respondents } from "../../model/roles";
import { infoPage } from "../patterns/infoPage";
import { PictureHead } from "../patterns/PictureHead";
import { DataView } from "../runtime/DataView";
import { page } from "../runtime/pages";
import { closePages } from "../runtime/stack";
import { Button } from "../widgets/Button";
import { Container, Row } from "../widgets/Container";
import { Empty } from "../widgets/Empty";
import * as icons from "../widgets/icons";
import { Loading } from "../widgets/Loading";
import { Stars } from "../widgets/Stars";
import { Text } from "../widgets/Text";
import { TextArea } from "../widgets/TextArea";
import picture from "./pictures/surveys.svg";
import { ACT_SurveySendBtn, DS_CheckSurveys, DS_Questions, isBegun, openSurvey, type Question } from "./surveys";

const frame = {
  title: ["Anketler", "Surveys"],
  layout: "FullPage",
  bar: "Apps",
  class: ["Layout", "Page"],
} as const;

page("Kalto_Mobile.Surveys_Overview", {
  ...frame,
  content: ({ SurveyCheck: surveys }) => (
    <Sheet>
      {surveys.map((Survey) => (
        <Button
          class="atOnce"
          key={Survey.id}
          caption={Survey.Title}
          for={respondents}
          onTap={() => openSurvey(Survey)}
        />
      ))}
      {!surveys.length && (
        <Empty icon={icons.tasks} text={["Yanıtlayacağınız bir anket yok.", "You have no surveys to answer."]} />
      )}
    </Sheet>
  ),
});

page("Kalto_Mobile.Surveys_Content", {
  ...frame,
  // Answers stay in the Survey object until they are sent, so this reports whether there is
  // something to lose. An answer of only spaces without a rating does not count; a rating of 3
  // does.
  loses: ({ Survey }) => isBegun(Survey),
  // The array that draws the rows is also the one handed to ACT_SurveySendBtn. That matters when
  // mandatory answers are missing: the marks are set on the very objects that the rows show.
  content: ({ Survey }) => (
    <Sheet>
      <Text class="surveyTitle" heading={2} text={Survey.Title} />
      <DataView source={DS_Questions} args={[Survey]} may={respondents} loading={<Loading />}>
        {(questions) => (
          <>
            {questions.map((question) => (
              <QuestionRow key={question.id} of={question} />
            ))}
            <Button
              class="surverSendBtn"
              caption={["Gönder", "Send"]}
              for={respondents}
              onTap={() => ACT_SurveySendBtn(Survey, questions)}
            />
          </>
        )}
      </DataView>
    </Sheet>
  ),
});

const Sheet = ({ children }: { children: ComponentChildren }) => (
  <>
    <PictureHead picture={picture} />
    <Container class={["overviewContentSurvey", "gapLarge"]}>{children}</Container>
  </>
);

/**
 * An "Open" question is answered in Answer, every other type in Rating. ACT_SurveySendBtn makes
 * the same choice when it marks a missing answer, so a new type of question has to be handled in
 * both places.
 */
const QuestionRow = ({ of: question }: { of: Question }) => (
  <Container class="gapSmall">
    <Row class="surveyQuestion">
      {question.Mandatory && <Text heading={6} text="*" />}
      <Text heading={6} text={`${question.QuestionNo}.`} />
      <Text class="flexMain" heading={6} text={question.Text} />
    </Row>
    {question.QuestionType === "Open" ? (
      <TextArea
        class="questionTextbox"
        of={question}
        at="Answer"
        name={question.Text}
        placeholder={["Cevabınızı giriniz.", "Enter your answer."]}
        lines={4}
        max={200}
      />
    ) : (
      <Stars of={question} at="Rating" name={question.Text} />
    )}
  </Container>
);

page(
  "Kalto_Mobile.Survey_Error_Page",
  infoPage(["Zorunlu alanları doldurunuz.", "Please fill mandatory fields."], { kind: "failed" }),
);

page(
  "Kalto_Mobile.Survey_Success_Page",
  infoPage(["Anket cevapları gönderildi!", "Survey answers are sent!"], {
    kind: "done",
    // On success nothing needs closing here, because DS_CheckSurveys opens the new list and names
    // this page among those to close.
    onOk: () =>
      DS_CheckSurveys().catch((error) => {
        // Without a network the list can't open, and this page has no other way out.
        closePages("Kalto_Mobile.Survey_Success_Page");
        // Closing the page does not settle the failure, so the error is passed on to whoever runs
        // onOk.
        throw error;
      }),
  }),
);
