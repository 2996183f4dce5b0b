/** What another system answers is not known until it is checked: as `any`, a text would pass for a `Date`. */
interface Response {
  json(): Promise<unknown>;
}
