import { saying } from "../runtime/flow";
import { inform } from "../runtime/messages";
import { server } from "../runtime/server";
import { open } from "../runtime/stack";

/** Opens the academy at an address that signs the user in there. */
export async function showGrivoAcademy(): Promise<void> {
  const TarvenAcademyResponse = await server.home
    .academySignOn()
    .catch(saying(["Bir hata oluştu.", "An error occurred."], inform));
  await open("Kalto_Mobile.GrivoAcademy_Overview", { TarvenAcademyResponse });
}
