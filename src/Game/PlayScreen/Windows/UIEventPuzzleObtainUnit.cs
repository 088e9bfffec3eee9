using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.PlayScreen;

/// <summary>A reward and whether it is given only once.</summary>
public sealed class UIEventPuzzleObtainUnit : UiPart
{
    private RewardView reward = null!;
    private Image oneTimeTack = null!;

    public void Set(SObtain _obtain, bool _is_one_time)
    {
        EnumHelper.TryGetPresentLanguage(_obtain, out var name);
        // The name must make clear that it is only the blueprint.
        if (_obtain.Kind == EPresentType.BLUE_PRINT) name = EnumHelper.GetPresentNameOrCount(_obtain);
        reward.Set(name, _obtain);
        oneTimeTack.Shown(_is_one_time);
    }

    protected override void Build()
    {
        this.Size(270, 176);
        reward = this.AddPart(new RewardView());
        oneTimeTack = reward.AddImage("ribbon_gold").Untouchable().At(Anchor.TopRight, 62, 30).Size(150, 50).Turn(-6);
        oneTimeTack.AddLabel(LanguageDataTable.GetUILanguage("UI_ONCE"), Styles.Heading with { Size = 22 }).Fill(new Margins(20, 0, 20, 8)).MinSize = 12;
    }
}
