import type { Entity } from "../../model/entity";
import { CheckBox } from "./CheckBox";
import type { AttributeFor, FieldProps } from "./Field";

/** A check box that looks like a switch: its label at the left, itself at the right. */
export const Switch = <T extends Entity>(props: FieldProps<T, AttributeFor<T, boolean>>) => (
  <CheckBox {...props} kind="Switch" />
);
