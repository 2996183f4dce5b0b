/** Whether this phone must first be confirmed; the page that asks for it is then open. */
export async function SUB_CheckNewDevice(): Promise<boolean> {
  return false;
}
