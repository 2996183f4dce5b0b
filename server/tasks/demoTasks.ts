import type { TaskSystem } from "../../model/tasks";
import type { Company } from "../company/demoCompany";
import { StoredTask } from "../company/task";
import { systems } from "../company/taskSystems";
import { rejectionReason } from "../company/taskSystems/system";
import type { Pair } from "../runtime/action";
import type { Db } from "../runtime/db";

/** Every manager finds requests of their own people in each system, the product manager enough to page through. */
export function seedTasks(db: Db, { people, users, day, past }: Company): void {
  for (const [Source, { kinds }] of Object.entries(systems)) {
    let number = numbers[Source as TaskSystem];
    for (const manager of people) {
      const team = people.filter(({ Manager }) => Manager === manager.id);
      if (!team.length) continue;
      const rounds = manager.id === users.zeynep.employee.id ? 3 : 1;
      const open = Object.entries(kinds).flatMap(([Kind, { demo }]) =>
        (demo?.amounts ?? []).map((Amount) => ({
          Kind,
          Amount,
          Details: [[explanation, demo?.reason]] as StoredTask["Details"],
        })),
      );
      const requests = Array<typeof open>(rounds).fill(open).flat();
      // The last round is decided already, some weeks ago.
      for (const [place, request] of [...requests, ...open].entries()) {
        number += 1;
        const isPast = place >= requests.length;
        const sentBefore = isPast ? 20 + place * 4 : (number * 7) % 12;
        const isRejected = isPast && number % 4 === 0;
        db.insert(StoredTask, {
          ...request,
          Source: Source as TaskSystem,
          AppItemId: String(number),
          // Each round through the team begins one person later, so that nobody asks for the same again.
          Requester: team[(place + Math.floor(place / team.length)) % team.length]?.id,
          Approver: manager.id,
          SentOn: past(-sentBefore, 8 + (number % 9), number % 60),
          StartDate: day(5 - sentBefore + (number % 20)),
          ...(isPast && { CompletedOn: day(1 - sentBefore, 17), CompletedAction: isRejected ? "reject" : "approve" }),
          ...(isRejected && {
            Entered: [[rejectionReason.label, kinds[request.Kind]?.demo?.rejection]] as StoredTask["Entered"],
          }),
        });
      }
    }
  }
}

/** The requests of each system are numbered from here on. */
const numbers: Record<TaskSystem, number> = {
  KaltoPlus: 880,
  Marven: 7300,
  Morpa: 91200,
  Quendor: 20450,
  SapHR: 4120,
  Tolvik: 510,
  Zelta: 62300,
};

const explanation: Pair = ["Açıklama", "Comment"];
