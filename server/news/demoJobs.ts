/*
 * Fills the job board of the demo company from the table `openings`. The rows hold day offsets
 * instead of dates, and `seedJobs` passes them through the company's `day`, so the table needs no
 * upkeep as time passes. Each row also gets a contact from the company's people and a text to
 * search in.
 */
import { dayText } from "../../model/dates";
import { JobPosting } from "../../model/jobs";
import { latin } from "../../model/latin";
import type { Company } from "../company/demoCompany";
import { type Db, everyone } from "../runtime/db";

/** Open positions, and one whose time is over. */
export function seedJobs(db: Db, { day, people }: Company): void {
  // The team is compared letter for letter. If nobody matches, `index % 0` gives NaN, the lookup
  // finds nothing, and each posting gets an empty contact name.
  const contacts = people.filter(({ Team }) => Team === "İnsan Kaynakları");
  openings.forEach(([PositionName, Firm, City, start, end, Description, Qalification], index) => {
    // Contacts take turns: with three of them, rows 0, 1, 2 and 3 get contacts 0, 1, 2 and 0.
    const ContactPersonName = contacts[index % contacts.length]?.FullName ?? "";
    // Joined with spaces so that the last word of one field does not run into the first of the
    // next. The contact is part of it, so it has to be chosen before.
    const text = [PositionName, Firm, City, ContactPersonName, Description, Qalification].join(" ");
    // The ids follow from the position: ten rows get 2400 to 2409, and a row put in between shifts
    // the ids of those after it. The two application dates are stored as the text `dayText` makes,
    // while `SortingDate` keeps what `day` returns.
    const values = {
      PositionName,
      Firm,
      City,
      ContactPersonName,
      Description,
      Qalification,
      JobPostingId: 2400 + index,
      ApplicationBeginDate: dayText(day(start)),
      ApplicationEndDate: dayText(day(end)),
      SortingDate: day(start),
      SearchString: latin(text),
    };
    db.insert(JobPosting, values, everyone);
  });
}

/**
 * The order counts, since `seedJobs` takes the row apart by position. `start` and `end` are both
 * numbers, and the texts are all strings, so the compiler does not notice two that are swapped.
 */
type Opening = [
  position: string,
  firm: string,
  city: string,
  start: number,
  end: number,
  description: string,
  qualification: string,
];

/**
 * Sorted by start, latest first, from -2 to -30. The last row ends at -1 and is the one whose time
 * is over; keep one such row when changing the offsets.
 */
const openings: Opening[] = [
  [
    "Montaj Hattı Takım Lideri",
    "Kalto Üretim",
    "Gebze, Kocaeli",
    -2,
    26,
    "14 kişilik bir montaj ekibinin vardiya planını, kalite hedeflerini ve iş güvenliğini yönetirsiniz. Hattın günlük toplantısını siz açar, iyileştirme önerilerini hayata geçirirsiniz.",
    "• Montajda en az 5 yıl deneyim\n• Yalın üretim bilgisi\n• Vardiyalı çalışmaya uygunluk\n• Tercihen ekip yönetimi deneyimi",
  ],
  [
    "Veri Analisti",
    "QDX",
    "Bornova, İzmir",
    -4,
    31,
    "Satış ve üretim verilerinden karar vericilerin güvendiği raporlar hazırlar, ekiplerle birlikte hangi sorunun sorulacağını belirlersiniz.",
    "• SQL ve Python\n• İstatistik bilgisi\n• Sonuçları sade anlatabilme\n• İyi derecede İngilizce",
  ],
  [
    "Bakım Teknisyeni (Elektrik)",
    "Kalto Üretim",
    "Nilüfer, Bursa",
    -6,
    19,
    "Boyahanenin elektrik ve otomasyon sistemlerinin periyodik bakımını yapar, arızaları vardiya içinde giderirsiniz.",
    "• Meslek lisesi veya meslek yüksekokulu elektrik bölümü\n• Yetki belgesi\n• PLC bilgisi tercih sebebidir",
  ],
  [
    "İşe Alım Uzmanı",
    "Kalto Holding",
    "Ataşehir, İstanbul",
    -9,
    12,
    "Mavi ve beyaz yaka işe alım süreçlerini uçtan uca yürütür, iç başvuruların hızlı yanıtlanmasını sağlarsınız.",
    "• İşe alımda 2 yıl deneyim\n• Güçlü iletişim\n• Seyahat engeli olmaması",
  ],
  [
    "Forklift Operatörü",
    "Kalto Üretim",
    "Gebze, Kocaeli",
    -11,
    9,
    "Hammadde sahası ile montaj hattı arasındaki malzeme akışını sağlar, günlük araç kontrolünü yaparsınız.",
    "• G sınıfı operatör belgesi\n• Depo deneyimi\n• Üç vardiyaya uygunluk",
  ],
  [
    "Satın Alma Uzmanı",
    "Kalto Holding",
    "Çankaya, Ankara",
    -13,
    17,
    "Ambalaj ve enerji kategorilerinde tedarikçi araştırır, teklifleri karşılaştırır ve sözleşmeleri takip edersiniz.",
    "• İşletme, iktisat veya mühendislik lisans derecesi\n• Müzakere becerisi\n• SAP bilgisi",
  ],
  [
    "Ürün Tasarımcısı",
    "Kalto Holding",
    "Ataşehir, İstanbul",
    -16,
    24,
    "KALTO+ uygulamasının yeni özelliklerini araştırmadan yayına kadar tasarlar, çalışma arkadaşlarınızla kullanılabilirlik testleri yaparsınız.",
    "• Mobil uygulama portfolyosu\n• Kullanıcı araştırması deneyimi\n• Tasarım sistemi bilgisi",
  ],
  [
    "Kalite Laborantı",
    "Kalto Üretim",
    "Nilüfer, Bursa",
    -18,
    6,
    "Boya numunelerinin renk, yapışma ve dayanıklılık testlerini yapar, sonuçları hatla aynı gün paylaşırsınız.",
    "• Kimya teknolojisi bölümü mezuniyeti\n• Dikkatli ve düzenli çalışma",
  ],
  [
    "Proje Yöneticisi",
    "QDX",
    "Bornova, İzmir",
    -22,
    14,
    "Lojistik müşterilerimiz için yürütülen üç dijitalleşme projesinin zamanını, bütçesini ve ekibini yönetirsiniz.",
    "• Proje yönetiminde 5 yıl deneyim\n• Çok iyi derecede İngilizce\n• Çevik yöntemler bilgisi",
  ],
  [
    "Sevkiyat Planlama Uzmanı",
    "Kalto Üretim",
    "Gebze, Kocaeli",
    -30,
    -1,
    "Günlük sevkiyatları müşteri önceliğine ve araç doluluğuna göre planlarsınız.",
    "• Lojistik alanında 2 yıl deneyim\n• İleri Excel",
  ],
];
