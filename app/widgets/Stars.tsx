import type { Entity } from "../../model/entity";
import type { Wording } from "../runtime/texts";
import type { AttributeFor, FieldProps } from "./Field";
import { RadioButtons } from "./RadioButtons";

interface Props<T extends Entity> extends FieldProps<T, AttributeFor<T, number | undefined>> {
  /** What is rated, read out in place of a label. */
  name?: Wording;
}

/** One to five stars; the attribute is empty until the user gives some. */
export const Stars = <T extends Entity>(props: Props<T>) => (
  <RadioButtons kind="Rating" {...(props as unknown as FieldProps<Rated, "Rating">)} choices={stars} />
);

/** The attribute as `RadioButtons` needs to know it, whatever its name is. */
declare class Rated extends Entity {
  Rating: number | undefined;
}

const stars = [1, 2, 3, 4, 5].map(
  (count) => [count, [`${count} yıldız`, `${count} ${count > 1 ? "stars" : "star"}`]] as const,
);
