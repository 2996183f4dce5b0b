/*
 * Describes what employees ask of human resources: time off, rewards, overtime, advances, new
 * positions and training. The three kinds of leave come from one helper and differ only in their
 * title and in whether the amount counts days or hours. Leave and rewards have no `demo`, so
 * `isMadeUp` is false here, while the other four kinds bring made-up reasons and amounts. Advances
 * and changes of position add an optional comment to the approval; every kind asks for a reason on
 * rejection. There is no `refusal`, so no amount is turned down by these definitions.
 */
import { dayText } from "../../../model/dates";
import type { Pair } from "../../runtime/action";
import { days, hours, liras, same } from "../words";
import { approveOrReject, type KindOfRequest, note, type System } from "./system";

/** People ask for leave on the app's own pages, so each request has its own reason, and none is made up here. */
const leave = (title: Pair, amount: KindOfRequest["amount"]): KindOfRequest => ({
  title,
  amount,
  amountLabel: ["Süre", "Duration"],
  startLabel: ["İzin başlangıcı", "First day of leave"],
  actions: approveOrReject(),
});

/** Human resources. */
export const SapHR: System = {
  kinds: {
    leave: leave(["Yıllık izin talebi", "Annual leave request"], days),
    unpaidLeave: leave(["Ücretsiz izin talebi", "Unpaid leave request"], days),
    hoursOff: leave(["Saatlik izin talebi", "Hourly leave request"], hours),
    /** Managers ask for rewards on the app's own pages. */
    reward: {
      title: ["Anlık ödül", "Instant reward"],
      amount: liras,
      amountLabel: ["Ödül", "Reward"],
      startLabel: ["Teslim tarihi", "Delivery date"],
      actions: approveOrReject(),
    },
    overtime: {
      title: ["Fazla mesai talebi", "Overtime request"],
      amount: hours,
      amountLabel: ["Toplam süre", "Total time"],
      startLabel: ["Çalışma günü", "Work date"],
      demo: {
        reason: ["Ay sonu sayımının tamamlanması gerekiyor.", "The month-end stock count has to be finished."],
        amounts: [2, 4],
        rejection: ["Sayım gündüz vardiyasında bitirilebilir.", "The count can be finished in the day shift."],
      },
      // Builds the single row from the request itself, so the table agrees with its date and
      // amount. Work is taken to start at 18:00 and the end is 18 plus the hours: 2 gives "18:00 -
      // 20:00" and 4 gives "18:00 - 22:00". The sum is put straight into the text, so it makes a
      // time of day only for whole hours, up to 6. Date and times read alike in both languages and
      // go through `same`; the duration has a word in it and needs `hours`.
      table: ({ StartDate, Amount }) => ({
        title: ["Çalışma saatleri", "Working hours"],
        columns: [
          ["Tarih", "Date"],
          ["Saat", "Time"],
          ["Süre", "Duration"],
        ],
        rows: [[same(dayText(StartDate)), same(`18:00 - ${18 + Amount}:00`), hours(Amount)]],
      }),
      actions: approveOrReject(),
    },
    advance: {
      title: ["Maaş avansı talebi", "Salary advance request"],
      amount: liras,
      amountLabel: ["Tutar", "Amount"],
      startLabel: ["Ödeme günü", "Payment date"],
      demo: {
        reason: [
          "Ev taşıma masraflarım için avans rica ediyorum.",
          "I would like an advance to cover my moving costs.",
        ],
        amounts: [5000, 20000],
        rejection: ["Önceki avansın geri ödemesi sürüyor.", "The last advance is still being paid back."],
      },
      documents: [["Avans talep formu", "Advance request form"]],
      papers: [["Kira sözleşmesi (İK arşivinde)", "Lease (in the HR archive)"]],
      actions: approveOrReject({ comment: note }),
    },
    position: {
      title: ["Görev değişikliği", "Change of position"],
      amount: days,
      amountLabel: ["Deneme süresi", "Trial period"],
      startLabel: ["Geçerlilik tarihi", "Valid from"],
      demo: {
        reason: ["Ekip içindeki yeni göreve geçiş.", "Move to the new position within the team."],
        amounts: [60, 90],
        rejection: [
          "Yerinize geçecek kişi henüz bulunmadı.",
          "No one has been found to take over your current position yet.",
        ],
      },
      documents: [["Görev tanımı", "Job description"]],
      actions: approveOrReject({ comment: note }),
    },
    training: {
      title: ["Eğitim talebi", "Training request"],
      amount: days,
      amountLabel: ["Süre", "Duration"],
      startLabel: ["Eğitim başlangıcı", "First day of training"],
      demo: {
        reason: ["Proje yönetimi eğitimine katılmak istiyorum.", "I would like to take the project management course."],
        amounts: [2, 3],
        rejection: ["Bu tarihlerde ekipte yeterli kişi kalmıyor.", "The team would be short-staffed on these days."],
      },
      documents: [["Eğitim programı", "Course program"]],
      actions: approveOrReject(),
    },
  },
};
