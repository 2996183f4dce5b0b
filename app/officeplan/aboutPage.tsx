/*
 * Shows the rules of office planning as one scrolling page, with a button at the end that leaves
 * it. The texts are fixed pairs of heading and text in `rules`, which the page turns into one
 * block each, in the order of the array. Nothing is loaded and nothing is computed from the rules,
 * so a change in how planning works has to be written here as well.
 */
import { page } from "../runtime/pages";
import { leavePages } from "../runtime/stack";
import { Button } from "../widgets/Button";
import { Container } from "../widgets/Container";
import { Text } from "../widgets/Text";

// `rules` is declared further down, as a `const`. That works because `content` is a function that
// reads it only when the page is drawn, after the module has run to its end. Reading `rules`
// directly in this object would throw a `ReferenceError` while the module loads.
page("Kalto_Lunvik.Lunvik_About", {
  title: "Lunvik",
  layout: "FullPage_Header",
  class: "backgroundBrandInfo",
  // The heading of a rule is also its `key`, so no two rules may have the same one. The last rule
  // gets the class `lunvikAboutText`, found by its place: with ten rules that is place 9, and a
  // rule added at the end takes the class over. The rules are passed as plain strings and so read
  // the same in either language, while the page's heading and the button have a Turkish and an
  // English wording. The button stands inside the scrolling container, so it comes after the last
  // rule and not at a fixed place on the screen.
  content: () => (
    <>
      <Text
        class={["spacingInnerHorizontalMedium", "spacingInnerVerticalSmall"]}
        heading={4}
        text={["Genel Bakış", "General Overview"]}
      />
      <Container class={["ScrollContainer", "flexMain", "spacingInnerMedium", "gapMedium"]}>
        {rules.map(([heading, text], place) => (
          <Container key={heading}>
            <Text class="textBold" heading={5} text={heading} />
            <Text class={place === rules.length - 1 && "lunvikAboutText"} text={text} />
          </Container>
        ))}
        <Button class="atOnce" caption={["Anladım", "Understood"]} onTap={() => leavePages()} />
      </Container>
    </>
  ),
});

/** The company has written its rules in Turkish only. `server/officeplan` carries them out. */
const rules = [
  [
    "Planlama Görevi: ",
    "Her perşembe saat 09:00'da, direktör seviyesinin altındaki her kullanıcıya gelecek hafta için bir planlama görevi atanır. Direktör ve üzeri seviyedeki kullanıcıların her gününe otomatik olarak ofis planı girilir; bu, e-posta ile bildirilir ve plan uygulamadan değiştirilebilir. Planını yapmayan kullanıcılara cuma günü saat 09:00'da ve cumartesi günü saat 12:00'de hatırlatma bildirimi ve e-postası gönderilir.",
  ],
  [
    "Otomatik Plan Ataması: ",
    "Haftalık çalışma planını pazar günü saat 12:00'ye kadar uygulamaya girmeyen, direktör seviyesinin altındaki kullanıcılara otomatik bir plan atanır. Plan e-posta ile gönderilir ve uygulama bildirimiyle duyurulur.",
  ],
  [
    "Planlama Seçenekleri: ",
    "Planlama seçenekleri ofis, uzaktan, izinli ve görevlidir. Haftalık planınızı gerektiğinde değiştirebilirsiniz; geçmiş haftalar ve içinde bulunulan haftanın geçmiş günleri değiştirilemez. Kendi planlarınızın yanında, size bağlı çalışanların ve yöneticinizin haftalık planlarını da görürsünüz.",
  ],
  [
    "Uzaktan Çalışma Modeli: ",
    "Ofis günü 0 olarak tanımlanmış çalışanların bütün günleri uzaktan çalışma olarak gelir; çalışan isterse değiştirebilir.",
  ],
  [
    "İzinli Günler: ",
    "Önceden izin alınmış ve insan kaynakları tarafından onaylanmış günler izinli olarak gelir ve değiştirilemez. İzin kaydı olmayan bir gün için izinli seçerseniz, planı gönderirken uygulamadan izin istemeniz ve yöneticinizin onayını almanız hatırlatılır.",
  ],
  [
    "Görevli Günler: ",
    "Görev izni kaydı olmayan bir gün için görevli seçerseniz, planı gönderirken uygulamadan görev izni istemeniz ve yöneticinizin onayını almanız hatırlatılır.",
  ],
  [
    "Yemekhane ve Servis Seçenekleri: ",
    "Her gün için yemekhaneyi ve servisi kullanıp kullanmayacağınızı seçersiniz. Ofis günlerinde yemekhane seçili gelir, isterseniz kaldırabilirsiniz. Bu seçimler yalnızca kapasite takibi içindir; yemekhaneyi kaldırmanız yemek kartınıza yüklenen bakiyeyi değiştirmez. Ofis olarak planlanmayan günlerde yemekhane ve servis seçenekleri kapalıdır.",
  ],
  [
    "Çalışma Modeline Aykırı Seçimler: ",
    [
      "Çalışma modelinize uymayan seçimlerde duruma göre bir mesaj görürsünüz ve yöneticinizin onayı gerekir:",
      "• Ofis modeli: Haftada 5 gün ofisten çalışmanız beklenir. Haftalık planınız yöneticinizin onayına sunulacaktır.",
      "• Hibrit model: Haftada 2 ve/veya 3 gün ofisten çalışmanız beklenir. Haftalık planınız yöneticinizin onayına sunulacaktır.",
      "• Uzaktan model: Haftada 1 gün ofisten çalışmanız beklenir. Haftalık planınız yöneticinizin onayına sunulacaktır.",
    ].join("\n"),
  ],
  [
    "Yöneticilere Gönderilen Bildirimler: ",
    "Her pazar, yöneticilere kendilerine bağlı çalışanların gelecek haftaki çalışma planları bir tablo olarak e-posta ile gönderilir. Her pazartesi, geçen haftanın planlanan ve gerçekleşen çalışmalarını karşılaştıran bir plana uyum e-postası gönderilir.",
  ],
  [
    "Ofis Planlaması Uyarıları:",
    [
      "• Üst üste iki hafta aynı günü ofis olarak planlarsanız, farklı günlerde gelip başka ekiplerle tanışmanız önerilir.",
      "• Üst üste üç hafta aynı günü ofis olarak planlarsanız, o günü uzun süredir tercih ettiğiniz belirtilir ve planınız yöneticinizin onayına sunulur.",
      "• Bir günün planları binanın kapasitesinin yüzde 50'sini aşarsa, o gün bloğunuzdaki doluluğun yüksek olduğu belirtilir ve başka bir gün seçmeniz önerilir.",
    ].join("\n"),
  ],
] as const;
