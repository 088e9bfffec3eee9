using System.Globalization;

namespace GameLib;

/// <summary>One collection with its goal and benefit. When unfolded it shows the missing parts.</summary>
public sealed class CollectionAvatarUnit : UiPart
{
    private const float Width = 784, OpenHeight = 184, ClosedHeight = 54;
    private const int Places = 5;

    private readonly List<(Button Find, Image Icon, Image Done)> set = [];
    private Image select = null!, clear = null!, imgCollectParts = null!, imgSetReward = null!, setRewardComplete = null!;
    private UiBox collectPanel = null!, setPanel = null!, reward = null!;
    private Label txtTitle = null!, txtBenefit = null!, txtSetRewardCount = null!;
    private Gauge progress = null!;
    private SCollectionInfo collectionInfo_;
    private int[] parts_ = [];

    public required Action Selected { get; init; }

    /// <summary>Shows where a part can be had.</summary>
    public required Action<SAvatarParts> Find { get; init; }

    private static SInventory Inventory => PlayerInfo.Instance.inventory;

    private bool IsSet => (ECollectionType)collectionInfo_.collectionType == ECollectionType.Combo;

    public void Set(SCollectionInfo row)
    {
        collectionInfo_ = row;
        var isComplete = CollectionDataTable.IsCollectionComplete(row);
        txtBenefit.Text = LanguageDataTable.GetUILanguage(CollectionDataTable.AVATAR_UNIT_BENEFIT_KEY.With(row.buffType)).With(row.buffValue, row.buffValue * 5);
        clear.Shown(isComplete);
        if (IsSet) SetCombo(isComplete);
        else SetCollect();
        ShowReward(isComplete);
    }

    public void Select(bool isSelected)
    {
        this.Size(Width, isSelected ? OpenHeight : ClosedHeight);
        select.Shown(isSelected);
        collectPanel.Shown(isSelected && !IsSet);
        setPanel.Shown(isSelected && IsSet);
        reward.Shown(isSelected && collectionInfo_.bonusType != 0);
    }

    /// <summary>The player's avatar wearing only this set.</summary>
    public SAvatarInfo Outfit()
    {
        var own = PlayerInfo.Instance.avatar.GetAvatarInfo();
        var record = new SAvatarInfo { nick = own.nick, sex = own.sex, grade = own.grade, exp = own.exp, fp = own.fp, k = own.k };
        foreach (var id in parts_) record.Replace(AvatarDataTable.ConvertPartsIDToAreaEnum(id), id);
        return record;
    }

    protected override void Build()
    {
        this.Size(Width, ClosedHeight);
        var button = this.AddButton().Fill().OnTap(Selected, rest: 10);
        button.IsSpringy = false;
        button.AddImage("panel_card").Untouchable().Fill();
        select = button.AddImage("panel_card_selected").Untouchable().Fill(-2);
        clear = button.AddImage("icon_check").Untouchable().At(Anchor.TopLeft, 14, -10).Size(34, 34).Tint(Colour.Parse("#7CF5B0"));
        txtTitle = button.AddLabel("", Styles.Heading with { Size = 21 }, Anchor.Left).Along(Edge.Top, 40, new Margins(58, 6, 300, 0));
        txtBenefit = button.AddLabel("", Styles.Gold with { Size = 20 }, Anchor.Right).Along(Edge.Top, 40, new Margins(480, 6, 20, 0));
        (txtTitle.Wraps, txtTitle.MinSize, txtBenefit.Wraps, txtBenefit.MinSize) = (false, 12, false, 12);
        collectPanel = this.AddBox("Collect").Fill(new Margins(20, 54, 170, 14));
        imgCollectParts = collectPanel.AddWell().Untouchable().At(Anchor.Left, 6, 0).Size(100, 100).AddImage(null, "Sign").Untouchable().Size(72, 72);
        progress = collectPanel.AddGauge("amber").At(Anchor.Left, 130, 0).Size(420, 36);
        setPanel = this.AddBox("Set").Fill(new Margins(20, 54, 170, 14));
        var row = setPanel.AddRow(10).Fill();
        for (var i = 0; i < Places; i++)
        {
            var place = i;
            var find = row.AddButton("panel_well").Size(106, 106).OnTap(() => Find(AvatarDataTable.GetAvatarParts(parts_[place])), rest: 30);
            var icon = find.AddImage(null, "Part").Untouchable().Size(92, 92);
            icon.KeepsShape = true;
            set.Add((find, icon, find.AddImage("badge_count_cyan").Untouchable().At(Anchor.TopRight, 6, 6).Size(34, 34)));
            set[^1].Done.AddImage("icon_check").Untouchable().Size(24, 24);
        }
        reward = this.AddWell().Untouchable().At(Anchor.BottomRight, -18, 16).Size(130, 112).Box;
        imgSetReward = reward.AddImage(null, "Reward").Untouchable().At(0, 14).Size(66, 66);
        imgSetReward.KeepsShape = true;
        txtSetRewardCount = reward.AddLabel("", Styles.Gold with { Size = 22 }).At(Anchor.Bottom, 0, 6).Size(120, 30);
        setRewardComplete = reward.AddImage("badge_count_cyan").Untouchable().At(Anchor.TopRight, 6, 6).Size(34, 34);
        setRewardComplete.AddImage("icon_check").Untouchable().Size(24, 24);
    }

    private void SetCollect()
    {
        parts_ = [];
        var place = EEnumsAvatar.GetEnum(collectionInfo_.parts);
        var (goal, owned) = (collectionInfo_.value, Inventory.GetCollectionCount(place));
        txtTitle.Text = Title(collectionInfo_.parts).With(goal, Math.Min(goal, owned));
        imgCollectParts.Picture = UIIconHelper.instance.GetPartsIcon(place);
        progress.Share = (float)owned / goal;
        progress.Label.Text = "{0}/{1}".With(Math.Min(goal, owned), goal);
    }

    private void SetCombo(bool isComplete)
    {
        parts_ = GameDataTable.ConvertStringToIntArray(collectionInfo_.parts);
        txtTitle.Text = "{0} ({1}/{2})".With(Title(collectionInfo_.id.ToString(CultureInfo.InvariantCulture)), parts_.Count(Inventory.IsOwnParts), parts_.Length);
        for (var i = 0; i < set.Count; i++)
        {
            set[i].Find.Shown(i < parts_.Length);
            if (i >= parts_.Length) continue;
            var isOwned = Inventory.IsOwnParts(parts_[i]);
            set[i].Icon.Picture = ResourcesLoader.GetPartsIcon(parts_[i]);
            set[i].Icon.Material = isOwned ? null : World.Single<Skin>().Disabled;
            set[i].Done.Shown(isOwned);
            set[i].Find.IsInteractable = !isOwned;
        }
        setRewardComplete.Shown(isComplete);
    }

    private void ShowReward(bool isComplete)
    {
        imgSetReward.Picture = UIIconHelper.instance.GetIcon((EPresentType)collectionInfo_.bonusType, _is_obtain: true);
        txtSetRewardCount.Text = "x{0}".With(collectionInfo_.bonusValue);
        setRewardComplete.Shown(isComplete);
    }

    private static string Title(string name) => LanguageDataTable.GetUILanguage(CollectionDataTable.AVATAR_UNIT_TITLE_KEY.With(name));
}
