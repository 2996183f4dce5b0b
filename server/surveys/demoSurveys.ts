import { employees, type Role } from "../../model/roles";
import type { SurveyQuestionType } from "../../model/surveys";
import type { Company } from "../company/demoCompany";
import type { Pair } from "../runtime/action";
import type { Db } from "../runtime/db";
import { Survey } from "./surveys";

/** What the demo company asks its people; the last survey is over. */
export function seedSurveys(db: Db, { day }: Company): void {
  for (const { title, roles = employees, days, questions } of samples) {
    const Questions = questions.map(([QuestionType, turkish, english, isMandatory], index) => ({
      QuestionNo: index + 1,
      Text: [turkish, english] as const,
      Mandatory: !!isMandatory,
      QuestionType,
    }));
    db.insert(Survey, { Title: title, Roles: roles, Begin: day(days[0]), End: day(days[1]), Questions });
  }
}

interface Sample {
  title: Pair;
  roles?: readonly Role[];
  /** When it begins and ends, in days from today. */
  days: [number, number];
  questions: [type: SurveyQuestionType, turkish: string, english: string, isMandatory?: true][];
}

const samples: Sample[] = [
  {
    title: ["Yemekhane memnuniyeti", "Cafeteria satisfaction"],
    days: [-3, 90],
    questions: [
      [
        "Consideration",
        "Yemeklerin lezzetinden ne kadar memnunsunuz?",
        "How satisfied are you with the taste of the food?",
        true,
      ],
      ["Consideration", "Yemekhanedeki bekleme süresi nasıl?", "How is the waiting time in the cafeteria?"],
      ["Open", "Menüde görmek istediğiniz bir yemek var mı?", "Is there a dish you would like to see on the menu?"],
    ],
  },
  {
    title: ["Uzaktan çalışma", "Working from home"],
    roles: ["VIP", "WhiteCollar"],
    days: [-10, 60],
    questions: [
      [
        "Consideration",
        "Evdeki çalışma ortamınız ne kadar uygun?",
        "How suitable is your work environment at home?",
        true,
      ],
      ["Open", "Ofis günlerinizi neye göre seçiyorsunuz?", "How do you choose your office days?", true],
      ["Open", "Size nasıl destek olabiliriz?", "How can we support you?"],
    ],
  },
  {
    title: ["İş kıyafetleri", "Work clothes"],
    roles: ["BlueCollar"],
    days: [-5, 45],
    questions: [
      ["Consideration", "Yeni iş kıyafetleri ne kadar rahat?", "How comfortable are the new work clothes?", true],
      ["Open", "Neyi değiştirelim?", "What should we change?"],
    ],
  },
  {
    title: ["Yılbaşı etkinliği", "New Year's party"],
    days: [-60, -30],
    questions: [["Consideration", "Etkinliği nasıl buldunuz?", "How did you like the party?", true]],
  },
];
