import type { Entity } from "../../model/entity";
import { BottomSheet } from "../widgets/BottomSheet";
import { Container } from "../widgets/Container";
import type { AttributeFor } from "../widgets/Field";
import * as icons from "../widgets/icons";
import { Line } from "./Line";

interface Props<T extends Entity> {
  /** The sheet is open while this attribute is true. Its flows set it back; cancelled ones may leave it open. */
  of: T;
  at: AttributeFor<T, boolean>;
  onTake(): unknown;
  onChoose(): unknown;
  /** For a picture that is there already. */
  onShow?: false | (() => unknown);
  onDelete?: false | (() => unknown);
}

/** The ways to add a picture: to take one, or to choose one of those on the phone. */
export const PictureSheet = <T extends Entity>({ of, at, onTake, onChoose, onShow, onDelete }: Props<T>) => (
  <BottomSheet class="profileBottomSheetContainer" of={of} at={at}>
    <Container class="profileBottomSheetRectangle" />
    {onShow && <Line icon={icons.show} text={["Fotoğrafı görüntüle", "See profile picture"]} onTap={onShow} />}
    <Line icon={icons.camera} text={["Fotoğraf çek", "Take a picture"]} onTap={onTake} />
    <Line icon={icons.image} text={["Galeriden seç", "Choose from gallery"]} onTap={onChoose} />
    {onDelete && (
      <Line
        class="profileBottomSheetButtonLast"
        icon={icons.remove}
        text={["Profil fotoğrafını sil", "Delete profile picture"]}
        onTap={onDelete}
      />
    )}
  </BottomSheet>
);
