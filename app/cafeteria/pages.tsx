/*
 * Covers a visit to the cafeteria: choosing a location, reading the day's menu, rating it and
 * watching the dining hall camera. Choosing a location leads to its menu or, where there is none
 * for today, back to the list. The menu page hands its menu on to the rating page, and saving
 * there refreshes that menu so that it no longer asks for a rating. The camera page ends by itself
 * and gives way to a page that tells the viewing hours.
 */
import type { DiningHallLocation, Menu } from "../../model/cafeteria";
import { employees } from "../../model/roles";
import { infoPage } from "../patterns/infoPage";
import { PictureHead } from "../patterns/PictureHead";
import { DataView } from "../runtime/DataView";
import { formatDate } from "../runtime/format";
import { page } from "../runtime/pages";
import { open } from "../runtime/stack";
import { Button, IconButton } from "../widgets/Button";
import { Container, Row } from "../widgets/Container";
import { Empty } from "../widgets/Empty";
import { Icon } from "../widgets/Icon";
import * as icons from "../widgets/icons";
import { ListView } from "../widgets/ListView";
import { Loading } from "../widgets/Loading";
import { Stars } from "../widgets/Stars";
import { Text } from "../widgets/Text";
import { TextArea } from "../widgets/TextArea";
import { Timer } from "../widgets/Timer";
import { Video } from "../widgets/Video";
import { ACT_ShowCamera, cameraHours, DS_Camera, OT_EndCamera, secondsLeft } from "./camera";
import {
  ACT_SaveRating,
  DS_CreateMealRating,
  DS_CurrentMenu,
  DS_MealCurrentMenu,
  DS_ReviewMenu,
  NAV_RestaurantMenu,
  OL_DiningHallLocation,
} from "./menus";
import picture from "./pictures/dish.svg";

page("Kalto_Mobile.Restaurant_View", {
  title: ["Yemekhaneler", "Cafeterias"],
  layout: "BottomBar_AppsArea",
  // OL_DiningHallLocation throws when the request fails, so the empty notice appears only for an
  // answer without cafeterias. A tap first stores the choice on the server, which is how
  // NAV_Restaurant can skip this page next time.
  content: () => (
    <Container class="lunchSection">
      <Text class="textCenter" text={["Lütfen yemekhane lokasyonunu seçin.", "Please select your location."]} />
      <DataView source={OL_DiningHallLocation} loading={<Loading />}>
        {(locations) => (
          <ListView
            class="gapMedium"
            of={locations}
            page={10}
            row="lunchTopCard"
            onTap={NAV_RestaurantMenu}
            empty={<Empty icon={icons.food} text={["Yemekhane yok.", "There are no cafeterias."]} />}
          >
            {({ Name }) => (
              <>
                <Text class="textBold" text={Name} />
                <Icon class="searchListIcon" of={icons.right} />
              </>
            )}
          </ListView>
        )}
      </DataView>
    </Container>
  ),
});

page("Kalto_Mobile.Menu_View", {
  title: ["Günün Yemeği", "Today's Meal"],
  layout: "BottomBar_Menu",
  // The menu comes from DS_CurrentMenu and not straight from the parameter. If the page was opened
  // on Monday and the source runs on Tuesday, Monday's menu fails the date check and Tuesday's is
  // fetched for the same Location. The meals and the rating below use that result, and the notice
  // appears if there is none.
  content: ({ Menu, Location }) => (
    <>
      <PictureHead picture={picture} />
      <LocationCard of={Location} />
      <DataView
        source={DS_CurrentMenu}
        args={[Menu, Location]}
        loading={<Loading />}
        empty={<Empty icon={icons.food} text={["Bugün için menü yok.", "There is no menu for today."]} />}
      >
        {(menu) => <Meals of={menu} />}
      </DataView>
    </>
  ),
});

/**
 * DS_ReviewMenu only decides whether the button shows: it gives nothing once the user has rated
 * this menu. The rating object it creates otherwise is ignored here, as the rating page makes its
 * own.
 */
const Meals = ({ of: menu }: { of: Menu }) => (
  <Container class="lunchSection">
    <Text heading={4} text={formatDate(menu.Date, "d MMMM EEEE")} />
    <DataView source={DS_MealCurrentMenu} args={[menu]} loading={<Loading />}>
      {(meals) => (
        <ListView class="gapMedium" of={meals} page={10} row="lunchCard">
          {({ Name, Description }) => (
            <>
              <Text heading={5} text={Name} />
              <Text class="lunchText" text={Description} />
            </>
          )}
        </ListView>
      )}
    </DataView>
    <DataView source={DS_ReviewMenu} args={[menu]}>
      {() => (
        <Button
          class="atOnce"
          caption={["Menüyü değerlendir", "Review this menu"]}
          for={employees}
          onTap={() => open("Kalto_Mobile.MenuRating_View", { Menu: menu })}
        />
      )}
    </DataView>
  </Container>
);

/**
 * The camera row depends on an exact match with the location's name as the server knows it, so
 * renaming that cafeteria would hide the row. It shows at any hour: ACT_ShowCamera decides at the
 * tap, by the settings and the company's time, between the film and the page with the hours.
 */
const LocationCard = ({ of: { Name } }: { of: DiningHallLocation }) => (
  <Container class="lunchFirstCard">
    <Row class="lunchLine">
      <Text class="textBold" text={Name} />
      <Button
        class="lunchChange"
        icon={icons.right}
        caption={["Lokasyon Değiştir", "Change Location"]}
        onTap={() => open("Kalto_Mobile.Restaurant_View")}
      />
    </Row>
    <Container>
      <Text class="lunchLoc" text={["Yemekhane çalışma saatleri", "Cafeteria working hours"]} />
      <Text text="11:00 - 14:00" />
    </Container>
    <Container class="kemsiFendroContainer">
      <Text
        class={["kemsiFendroText", "textCenter"]}
        text={[
          "Kemsi Fendro Vakfı katkılarıyla kalori değerleri hesaplanmıştır.",
          "Calories are calculated with the contributions of Kemsi Fendro Foundation...",
        ]}
      />
    </Container>
    {Name === "İstanbul - Tilvan" && (
      <Row class="lunchLine">
        <Container class="flexMain">
          <Text class="textBold" text={["Yemekhane kamerası", "Cafeteria camera"]} />
          <Text
            class="lunchText"
            text={["11:00 - 14:00 arasında izleyebilirsiniz.", "You can watch between 11:00 - 14:00."]}
          />
        </Container>
        <IconButton
          class="lunchCamera"
          icon={icons.play}
          label={["Kamerayı izle", "Watch the camera"]}
          for={employees}
          onTap={ACT_ShowCamera}
        />
      </Row>
    )}
  </Container>
);

page("Kalto_Mobile.MenuRating_View", {
  title: ["Yemek menüsünü değerlendir", "Evaluate the food menu"],
  layout: "BottomBar_AppsArea",
  // The stars and the text area write directly into the rating object, and ACT_SaveRating reads it
  // when the button is tapped. Menu is needed beside it because the rating itself doesn't say
  // which day and cafeteria it belongs to.
  content: ({ Menu }) => (
    <DataView source={DS_CreateMealRating}>
      {(rating) => (
        <Container class={["lunchSection", "gapLarge"]}>
          <Text class="lunchRatingTitle" heading={2} text={question} />
          <Stars class="lunchRating" of={rating} at="Rating" name={question} />
          <TextArea
            class="lunchfeedbackCommentBox"
            of={rating}
            at="Comment"
            label={["Yorumunuz", "Your comment"]}
            placeholder={["Lütfen en fazla 250 karakter girin", "Please enter up to 250 characters"]}
            max={250}
          />
          <Button caption={["Gönder", "Send"]} for={employees} onTap={() => ACT_SaveRating(rating, Menu)} />
        </Container>
      )}
    </DataView>
  ),
});

/**
 * Heading of the rating page and name of its stars. It may stand below the page only because
 * content runs later; reading it during registration would throw.
 */
const question = ["Günün yemeğini beğendiniz mi?", "Did you like the dish of the day?"] as const;

page("Kalto_Mobile.Camera_View", {
  title: "İstanbul - Tilvan",
  layout: "FullPage_Header",
  // The film loops, so only the timer ends it. With an end hour of 14, a film that appears at
  // 13:30 gets 1800 seconds, after which OT_EndCamera replaces this page. If the server sends no
  // film, the hours are shown instead.
  content: () => (
    <DataView source={DS_Camera} loading={<Loading />} empty={<Empty icon={icons.food} text={cameraHours()} />}>
      {({ VideoUrl }) => (
        <>
          <Video class="lunchVideo" src={VideoUrl} loop />
          <Timer after={secondsLeft()} run={OT_EndCamera} />
        </>
      )}
    </DataView>
  ),
});

// Passed as a function, not called here, so that loading the module doesn't already read the hours
// from the settings.
page("Kalto_Mobile.Camera_Info_Page", infoPage(cameraHours));
