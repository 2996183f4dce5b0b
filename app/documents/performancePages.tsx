/*
 * Lets a user choose an appraisal period and shows its PDF. `DataView` supplies one view model,
 * the period field writes the chosen key into its `DATE`, and the button hands that same object to
 * `ACT_ShowPerformancePDF`. The action splits `DATE` at the slash, so the field's keys must keep
 * the form first day, slash, last day.
 */
import { appraised } from "../../model/roles";
import { PictureHead } from "../patterns/PictureHead";
import { pdfPage } from "../patterns/pdfPage";
import { DataView } from "../runtime/DataView";
import { page } from "../runtime/pages";
import { Button } from "../widgets/Button";
import { Container } from "../widgets/Container";
import { Text } from "../widgets/Text";
import { PeriodField } from "./PeriodField";
import { ACT_ShowPerformance, ACT_ShowPerformancePDF, DS_PerformanceView } from "./performance";
import folder from "./pictures/folder.svg";

page("Kalto_Performance.BlueCollarPerformanceSelection", {
  title: ["Mavi Yaka Performans Seçimi", "Blue Collar Performance Selection"],
  layout: "BottomBar_JobPostings",
  // The button is drawn only once `DATE` has a value. The action tests it again, after trimming,
  // and asks for a date if nothing is left.
  content: () => (
    <>
      <PictureHead picture={folder} />
      <DataView source={DS_PerformanceView}>
        {(view) => (
          <Container class={["overviewCardContainer", "gapMedium"]}>
            <Text
              heading={6}
              text={[
                "İlgili yıl ve aya ait seçilen dönem kapsamında performansınıza ilişkin olarak bu alanda görüntüleme yapabilirsiniz.",
                "You can view the performance information here for the related month and year.",
              ]}
            />
            <PeriodField source={ACT_ShowPerformance} may={appraised} of={view} at="DATE" />
            {view.DATE && (
              <Button caption={["Göster", "Display"]} for={appraised} onTap={() => ACT_ShowPerformancePDF(view)} />
            )}
          </Container>
        )}
      </DataView>
    </>
  ),
});

// Gets no download action, unlike the viewers of the payslip and the work permission letter.
page(
  "Kalto_Performance.BlueCollarPerformance_View",
  pdfPage({ title: ["Performans", "Performance"], layout: "BottomBar_NoScroll" }),
);
