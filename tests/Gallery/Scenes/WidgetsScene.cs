/*
 * Puts a window full of interface parts on the canvas, then queues steps that change their values
 * or tap them. Compose lays everything out at once, while the lambdas given to Step run later,
 * when the scene is played. They capture the local variables of Compose, so the tap handlers and
 * the conditions of the steps see the same taps and isClosed.
 */
namespace GameLib.Gallery.Scenes;

/// <summary>The parts that the game's windows are built from.</summary>
public sealed class WidgetsScene : UiScene
{
    protected override void Compose()
    {
        var taps = 0;
        var isClosed = false;
        var window = Canvas.AddWindow("의상실", 860, 520).OnClose(() => isClosed = true);
        var content = window.Content;
        content.AddLabel("새 의상을 만들고 있어요.", Styles.Body).Along(Edge.Top, 40, new Margins(0, 20, 0, 0));
        content.AddLabel("제작이 끝나면 우편함으로 보내 드릴게요.", Styles.Small).Along(Edge.Top, 32, new Margins(0, 62, 0, 0));
        var den = content.AddCounter(EPresentType.DEN).At(-230, 20).OnMore(() => taps++);
        var ruby = content.AddCounter(EPresentType.RUBY).At(0, 20);
        content.AddCounter(EPresentType.HEART).At(230, 20).Value = 5;
        var gauge = content.AddGauge("cyan").At(0, -50).Size(640, 32);
        var buttons = window.AddButtonRow();
        buttons.AddSecondary("UI_CANCEL");
        var cost = buttons.AddPriceButton(EnumHelper.GetPresentSprite(EPresentType.RUBY), "1,200").OnTap(() => taps++);
        buttons.AddPrimary("UI_CONFIRM").IsInteractable = false;
        Possessions.Instance.Take(new SMonetary { t = 500 });
        var price = content.AddPriceButton(isOnlyForSolvent: true).At(-110, -118).OnTap(() => taps++);
        price.Set(EPresentType.RUBY, 450);
        // 100,000 seconds are 27 h 46 min 40 s, so the text keeps the beginning 27:46: for the
        // first 40 seconds.
        var clock = content.AddLabel("", Styles.Gold).At(130, -118).Size(200, 40).CountDownTo(ANetManager.Instance.unixTimeStamp + 100_000);
        Canvas.AddIconButton("settings").At(Anchor.TopRight, -24, -24);

        Step("money comes in", () => (den.Value, ruby.Value) = (den.Value + 125_800, ruby.Value + 340));
        Step("the gauge rises", () => (gauge.Share, gauge.Label.Text) = (gauge.Share + 0.35f, "35%"));
        // Three handlers add to taps and the steps may be played again, so the count starts from 0
        // here. Two clicks within one action must give one tap.
        Step("a nervous finger taps twice", () => { taps = 0; Click(cost); Click(cost); }, () => taps == 1);
        Step("too dear", () => { taps = 0; price.Set(EPresentType.RUBY, 12_500); price.Button.Click(); }, () => taps == 0 && clock.Text.StartsWith("27:46:", StringComparison.Ordinal));
        Step("for free", () => { price.Set(EPresentType.RUBY, 0); price.Button.Click(); }, () => taps == 1);
        Step("the cross", () => Click(window, 1, 1), () => isClosed);
    }
}
