import { Entity } from "../../model/entity";
import { create } from "../runtime/objects";

/** How many inbox messages the user has not read. */
export class UnreadCounter extends Entity {
  Counter = 0;
}

/** One object for every badge and for the inbox, so they always agree. */
export const DS_NumberOfNotifications = () => counter;

const counter = create(UnreadCounter);
