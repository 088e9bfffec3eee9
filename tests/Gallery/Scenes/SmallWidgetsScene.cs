/*
 * Puts several small widgets on one canvas at once and changes three of them in steps: the flowing
 * text, the tabs and the painted number. The tab handler writes its index to a captured variable,
 * which a step compares with what the tabs themselves report.
 */
namespace GameLib.Gallery.Scenes;

/// <summary>Level badges, wandering texts, painted numbers, tabs and reward panels.</summary>
public sealed class SmallWidgetsScene : UiScene
{
    protected override void Compose()
    {
        FxArt.bundle = ResourcesLoader.Open(FxArt.BundleName, BundlePriority.Kept);
        var badges = Canvas.AddRow(30, Anchor.Center).Along(Edge.Top, 120, new Margins(0, 40, 0, 0));
        foreach (var level in new[] { 7, 123, 399, 400, 765, 1205 }) badges.AddPart(new LevelBadge_UI()).Set(level);

        var number = Canvas.AddPart(new UIImageFontCounter(5)).At(-300, 110);
        number.SetValue(2048);
        var text = Canvas.AddPart(new UIFlowText(Styles.Heading)).Size(300, 44).At(120, 110);
        text.Set("아주 긴 제목이 상자 안에서 천천히 흘러갑니다", true);

        var opened = 0;
        // The last tab has an empty label and just a picture.
        var tabs = Canvas.AddTabs(tab => opened = tab).Tab("퀘스트", "quest").Tab("우편함", "mail").Tab("", "star").Width(620).At(-120, 30);
        tabs.SetNews(1, true);

        var panels = Canvas.AddRow(24, Anchor.Center).Along(Edge.Bottom, 180, new Margins(0, 0, 0, 120));
        foreach (var (kind, grade) in new[] { (EPresentType.DEN, -1), (EPresentType.RUBY, 0), (EPresentType.TOY_HAMMER, 2), (EPresentType.GLOVE, 3), (EPresentType.RANDOM_BLUEPRINT, -1) })
            panels.AddPart(new UIItemPanel()).Set(kind, 0, grade);
        Step("a short text stands still", () => text.Set("짧은 제목", true), () => text.text == "짧은 제목");
        // Halfway across three tabs lies the middle one, index 1. Both the callback and Selected
        // must say so.
        Step("another tab", () => Click(tabs, 0.5f), () => (opened, tabs.Selected) == (1, 1));
        Step("a number grows", () => number.SetValue(90210));
    }
}
