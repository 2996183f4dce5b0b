/*
 * Passes the picture to `pictureFile` through a `DataView` and draws the file that comes back.
 */
import type { ProfilePicture } from "../../model/account";
import { DataView } from "../runtime/DataView";
import type { Classes } from "../theme/style";
import { Image } from "../widgets/Image";
import { pictureFile } from "./pictureFile";
import portrait from "./pictures/portrait.svg";

/** The user's picture; while there is none, a grey portrait. */
export const Portrait = ({ of: picture, class: classes }: { of: ProfilePicture | undefined; class: Classes }) => {
  // Serves both loading and empty, with the caller's class, so the styling stays when the file
  // arrives.
  const none = <Image class={classes} src={portrait} />;
  return (
    <DataView source={pictureFile} args={[picture]} loading={none} empty={none}>
      {(file) => <Image class={classes} src={file} />}
    </DataView>
  );
};
