/*
 * Fills one row of the list of fashion levels: mark, points needed and up to four benefits. Build
 * creates the parts once, and ScrollCellIndex refills them for whichever index the row is given,
 * with SetInfo handing out the benefit lines from the top.
 */
using GameLib.Foundation;

namespace GameLib.Player;

public sealed class ItemFashionPoint : UiPart
{
    public const float Height = 112;

    private readonly FpRankInfoBenefitInfo[] benefitInfos = new FpRankInfoBenefitInfo[4];
    private Image myPanel = null!, otherPanel = null!;
    private FashionMark_UI fpLevel = null!;
    private Label txtFashionLv = null!, txtNeed = null!;
    private int infosCount_;

    public void ScrollCellIndex(int _index)
    {
        // The row is reused, so lines of the previous level are hidden and the count restarts
        // before SetInfo fills them again.
        foreach (var line in benefitInfos) line.OnExit();
        infosCount_ = 0;
        // Indexes start at 0 and levels at 1: index 4 shows level 5.
        var level = LevelDataTable.GetFpInfo(_index + 1);
        var isMine = level.level == PlayerInfo.Instance.playerOldFashionLv;
        myPanel.Shown(isMine);
        otherPanel.Shown(!isMine);
        txtFashionLv.Text = "LV {0}".With(level.level);
        // The step from the level before, not the total: thresholds of 300 and 500 show 200 FP.
        txtNeed.Text = "{0} FP".With(level.fp - LevelDataTable.GetFpInfo(_index).fp);
        fpLevel.Set(level.fp);

        // At most one tailor line applies, so with the three below no level needs more than the
        // four lines.
        if (level.level == 1) SetInfo(EFpRankBenefitType.TailorOpen, 1);
        else if (level.level == LevelDataTable.secondTailorShopOpenLv) SetInfo(EFpRankBenefitType.TailorOpen, 2);
        else if (level.level == LevelDataTable.thirdTailorShopOpenLv) SetInfo(EFpRankBenefitType.TailorOpen, 3);
        SetInfo(EFpRankBenefitType.AddFabric, level.addFabric);
        SetInfo(EFpRankBenefitType.MinTime, level.minTime);
        SetInfo(EFpRankBenefitType.PartsReward, PlayerInfo.Instance.avatar.IsMale ? level.rewardMale : level.rewardFemale);
    }

    protected override void Build()
    {
        otherPanel = this.AddWell().Untouchable().Fill();
        myPanel = this.AddImage("panel_card_selected").Untouchable().Fill();
        fpLevel = this.AddPart(new FashionMark_UI()).At(Anchor.Left, 20, 0).Size(76, 76);
        txtFashionLv = this.AddLabel("", Styles.Heading, Anchor.Left).At(Anchor.Left, 112, 16).Size(110, 40);
        txtNeed = this.AddLabel("", Styles.Small with { Size = 19 }, Anchor.Left).At(Anchor.Left, 112, -18).Size(120, 28);
        var lines = this.AddGrid(292, 44, 4).Fill(new Margins(236, 8, 10, 8));
        lines.Align = Anchor.Left;
        for (var i = 0; i < benefitInfos.Length; i++) benefitInfos[i] = lines.AddPart(new FpRankInfoBenefitInfo());
    }

    private void SetInfo(EFpRankBenefitType type, int value)
    {
        // A value of 0 means no such benefit and uses no line, so the shown ones stay together
        // without gaps.
        if (value != 0 && infosCount_ < benefitInfos.Length) benefitInfos[infosCount_++].Set(type, value);
    }
}
