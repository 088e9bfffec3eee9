/*
 * Shows one benefit as an icon with a sentence. Set picks both by the benefit's type and makes the
 * line visible, and OnExit hides it, so the owner can reuse the same line for other levels.
 */
using System.Globalization;
using GameLib.Foundation;

namespace GameLib.Player;

/// <summary>A line about one benefit of a fashion level.</summary>
public sealed class FpRankInfoBenefitInfo : UiPart
{
    private Image icon = null!;
    private Label txtExplain = null!;

    public void Set(EFpRankBenefitType _type, int _value)
    {
        // For a parts reward the value is a part id, which selects the icon here and the name
        // below; for the other types it is the number put into the text.
        var (picture, key) = _type switch
        {
            EFpRankBenefitType.AddFabric => (World.Single<Skin>().Picture("icon_scissors"), "ADD_FABRIC"),
            EFpRankBenefitType.MinTime => (World.Single<Skin>().Picture("icon_clock"), "MIN_TIME"),
            EFpRankBenefitType.TailorOpen => (World.Single<Skin>().Picture("icon_hanger"), "TAILOR_OPEN"),
            _ => (ResourcesLoader.GetPartsIcon(_value), "PARTS_REWARD"),
        };
        icon.Picture = picture;
        var what = _type == EFpRankBenefitType.PartsReward ? LanguageDataTable.GetObjectLanguage(_value.ToString(CultureInfo.InvariantCulture)) : (object)_value;
        txtExplain.Text = LanguageDataTable.GetSystemLanguage("SYS_TEXT_FP_RANK_BENEFIT_" + key).With(what);
        Object.IsShown = true;
    }

    public void OnExit() => Object.IsShown = false;

    protected override void Build()
    {
        icon = this.AddImage(null, "Icon").Untouchable().At(Anchor.Left, 4, 0).Size(38, 38);
        icon.KeepsShape = true;
        // The icon ends at 4 + 38 = 42, so a left margin of 52 keeps the text 10 clear of it.
        txtExplain = this.AddLabel("", Styles.Body with { Size = 22 }, Anchor.Left).Fill(new Margins(52, 0, 0, 0));
        txtExplain.MinSize = 14;
    }
}
