import { date, Entity } from "./entity";

/**
 * An entity with a file: a picture, a letter. The file's contents lie beside the object, here and on
 * the server, and travel on their own. Where phones may replace the file, `writes` names all four attributes.
 */
export abstract class FileDocument extends Entity {
  Name = "";
  HasContents = false;
  /** In bytes. */
  Size = 0;
  /** When the contents last changed: whoever holds older ones fetches them again. */
  changedDate = date();
}

/** A document whose file is a picture: the server takes nothing else for it. */
export abstract class Picture extends FileDocument {}
