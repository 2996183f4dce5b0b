import { FirmLocation } from "../../model/sites";
import { action } from "../runtime/action";

/** Brings all sites as they are now. */
export const refreshSites = action({}, (_, { db, bring }) => bring(FirmLocation, db.all(FirmLocation)));
