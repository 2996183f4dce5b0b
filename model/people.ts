/** Somebody in the directory, as the server answers. */
export interface Employee {
  Ename: string;
  /** The position. */
  PlansText: string;
  Telefon: string;
  Mail: string;
  /** The employee number, and that of the manager; empty for whoever has none. */
  Pernr: string;
  MngrPernr: string;
  /** The campus. */
  Campst: string;
}
