/** Whether an amount holds its VAT: the codes of `TutarTip`. */
export const amountTypes = { withVat: "1", withoutVat: "2" } as const;

/** Whether a type of expense asks for a vehicle: the codes of `HarcamaTuruTypeValue`. */
export const vehicleNeeds = { none: "0", needed: "1", possible: "2" } as const;
export type VehicleNeed = (typeof vehicleNeeds)[keyof typeof vehicleNeeds];
