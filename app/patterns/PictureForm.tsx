import type { ComponentChildren } from "preact";
import { useEffect, useRef } from "preact/hooks";
import type { Picture } from "../../model/file";
import { employees, type Role } from "../../model/roles";
import { DataView } from "../runtime/DataView";
import { usePage } from "../runtime/openPages";
import { leavePages } from "../runtime/stack";
import type { Wording } from "../runtime/texts";
import { Button, IconButton } from "../widgets/Button";
import { Container, Row } from "../widgets/Container";
import { Image } from "../widgets/Image";
import { camera, remove } from "../widgets/icons";
import { Text } from "../widgets/Text";
import { dropUnsent } from "./formPictures";
import { pictureFile } from "./pictureFile";

interface Props {
  /** The fields. */
  children: ComponentChildren;
  /** The documents of its pictures. One that has no picture yet is not shown. */
  pictures: readonly Picture[];
  /** Shows the name of each picture beside it, for forms with several. */
  named?: boolean;
  /** Adds a picture: `() => addPicture(image)`, or a flow that opens a `PictureSheet`. No button without it. */
  onAdd?: () => unknown;
  mayAdd?: readonly Role[];
  addCaption?: Wording;
  /** Removes one of several pictures. */
  onRemove?(picture: Picture): unknown;
  /** The button that sends it all. */
  caption?: Wording;
  onSend(): unknown;
  may?: readonly Role[];
  onCancel?(): unknown;
}

/**
 * A form that sends a text with pictures:
 *
 *     <PictureForm
 *       pictures={[image]}
 *       onAdd={() => addPicture(image)}
 *       onSend={() => ACT_SendFeedback(feedback, image)}
 *     >
 *       <TextArea of={feedback} at="Content" max={1000} />
 *     </PictureForm>
 *
 * Its data source makes the documents of the pictures with `create`; their entities extend `Picture`, so the
 * server takes nothing else. Only the flow that sends the form commits them: a form that is left unsent takes its
 * pictures with it. On the server, `report` brings text and picture to an address from the settings.
 */
export function PictureForm(props: Props) {
  const { children, pictures, named, onAdd, mayAdd = employees, may = employees } = props;
  const { addCaption = ["Görsel seç...", "Add image..."], onRemove } = props;
  const { caption = ["Gönder", "Send"], onSend, onCancel = () => leavePages() } = props;
  const page = usePage();
  const shown = useRef(pictures);
  shown.current = pictures;
  if (page) page.pictures = pictures;
  useEffect(() => () => void dropUnsent(shown.current, page), []);
  return (
    <Container class="pictureForm">
      {children}
      {pictures
        .filter(({ HasContents }) => HasContents)
        .map((picture) => (
          <DataView key={picture.id} source={pictureFile} args={[picture]}>
            {(file) =>
              named ? (
                <Row class="gapMedium">
                  <Image class="pictureFormNamed" src={file} />
                  {/* The text alone would be as wide as its longest word, and a name is often a single one. */}
                  <Container class="flexMain">
                    <Text text={picture.Name} />
                  </Container>
                  {onRemove && (
                    <IconButton
                      icon={remove}
                      label={["Görseli kaldır", "Remove the picture"]}
                      changes
                      onTap={() => onRemove(picture)}
                    />
                  )}
                </Row>
              ) : (
                <Image class="pictureFormLarge" src={file} alt={picture.Name} />
              )
            }
          </DataView>
        ))}
      {onAdd && (
        <Button
          class="notifyadaffAddImageButton"
          icon={camera}
          caption={addCaption}
          for={mayAdd}
          changes
          onTap={onAdd}
          repeat
        />
      )}
      <Button class="camcomCommentButton" caption={caption} for={may} onTap={onSend} />
      <Button class={["camcomCancelButton", "atOnce"]} caption={["İptal", "Cancel"]} onTap={onCancel} />
    </Container>
  );
}
