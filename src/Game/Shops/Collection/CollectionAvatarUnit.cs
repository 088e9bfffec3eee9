/*
 * Draws one collection as a row that unfolds to show its pieces. Set loads a collection and fills
 * the row through SetCombo for a set or SetCollect for a goal, and both size the places with
 * ShowPlaces. Select opens or closes the row by running Unfold, either once or as a tween. The
 * unit is reused for other collections, so each fill has to overwrite all that the other kind may
 * have left on the icons. Set has to come before Select and Outfit, which read the stored
 * collection and parts_.
 */
using System.Globalization;
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.Shops;

/// <summary>One collection with its goal and benefit. When unfolded it shows the missing parts.</summary>
public sealed class CollectionAvatarUnit : UiPart
{
    private const float OpenHeight = 172, ClosedHeight = 54;

    /// <summary>The room for the pieces of a set.</summary>
    private const float SetWidth = 594;

    /// <summary>The room for the pieces of a goal, which has no reward beside it.</summary>
    private const float GoalWidth = 744;

    private const float PieceSize = 104, Gap = 8;

    /// <summary>The most pieces that a collection asks for.</summary>
    private const int Places = 10;

    private readonly List<(Button Find, Image Icon, Image Done)> set = [];
    private Image select = null!, clear = null!, imgSetReward = null!, setRewardComplete = null!;
    private UiBox pieces = null!, reward = null!;
    private Label txtTitle = null!, txtBenefit = null!, txtSetRewardCount = null!;
    private SCollectionInfo collectionInfo_;
    /// <summary>
    /// For a set, all of its parts. For a goal, only the owned parts that fill its places, so it
    /// can be shorter than the goal.
    /// </summary>
    private int[] parts_ = [];
    private Tween unfolding;
    /// <summary>
    /// How far the row is open now, from 0 to 1. A new glide starts from here, so a tap halfway
    /// through the last one causes no jump.
    /// </summary>
    private float openness;

    public required Action Selected { get; init; }

    /// <summary>Shows where a part can be had.</summary>
    public required Action<SAvatarParts> Find { get; init; }

    private static SInventory Inventory => PlayerInfo.Instance.inventory;

    private bool IsSet => (ECollectionType)collectionInfo_.collectionType == ECollectionType.Combo;

    public void Set(SCollectionInfo row)
    {
        collectionInfo_ = row;
        var isComplete = CollectionDataTable.IsCollectionComplete(row);
        // The text is filled in two steps: buffType picks the sentence, then the values go into
        // it. The second value is buffValue counted as moves and turned into seconds, and it is
        // passed for every buffType.
        txtBenefit.Text = LanguageDataTable.GetUILanguage(CollectionDataTable.AVATAR_UNIT_BENEFIT_KEY.With(row.buffType))
            .With(row.buffValue, row.buffValue * PuzzleManager.SecondsPerMove);
        clear.Shown(isComplete);
        if (IsSet) SetCombo();
        else SetCollect();
        // A reward that was received once doesn't come again, even if parts were taken apart since.
        ShowReward(isComplete || PlayerInfo.Instance.collection.IsRewarded(row.id));
    }

    /// <param name="isSelected">Whether it is to be open.</param>
    /// <param name="isGliding">Whether opening and closing is animated.</param>
    public void Select(bool isSelected, bool isGliding)
    {
        select.Shown(isSelected);
        // The running tween has to stop first, or it would go on writing the height against the
        // new one.
        unfolding.Cancel();
        var to = isSelected ? 1 : 0;
        if (isGliding) unfolding = Object.Vary(openness, to, CommonModulesInstance.tweenTime, Unfold).Ease(Ease.OutCubic);
        else Unfold(to);
    }

    /// <summary>The player's avatar wearing only this set.</summary>
    public SAvatarInfo Outfit()
    {
        var own = PlayerInfo.Instance.avatar.GetAvatarInfo();
        // A fresh record without the worn parts, so that only the pieces of the set appear on the
        // avatar. Each part then goes to the slot that the table gives for its id.
        var record = new SAvatarInfo { nick = own.nick, sex = own.sex, grade = own.grade, exp = own.exp, fp = own.fp, k = own.k };
        foreach (var id in parts_) record.Replace(AvatarDataTable.ConvertPartsIDToAreaEnum(id), id);
        return record;
    }

    protected override void Build()
    {
        this.Height(ClosedHeight);
        var button = this.AddButton().Fill().OnTap(Selected, rest: 10);
        button.IsSpringy = false;
        button.AddImage("panel_card").Untouchable().Fill();
        select = button.AddImage("panel_card_selected").Untouchable().Fill(-2);
        clear = button.AddImage("icon_check").Untouchable().At(Anchor.TopLeft, 14, -10).Size(34, 34).Tint(Colour.Parse("#7CF5B0"));
        txtTitle = button.AddLabel("", Styles.Heading with { Size = 21 }, Anchor.Left).Along(Edge.Top, 40, new Margins(58, 6, 300, 0));
        txtBenefit = button.AddLabel("", Styles.Gold with { Size = 20 }, Anchor.Right).Along(Edge.Top, 40, new Margins(480, 6, 20, 0));
        txtTitle.Wraps = false;
        txtTitle.MinSize = 12;
        txtBenefit.Wraps = false;
        txtBenefit.MinSize = 12;
        pieces = this.AddRow(Gap).Fill(new Margins(20, 48, 20, 14)).Box;
        for (var i = 0; i < Places; i++)
        {
            // The lambda keeps its own place but reads parts_ at the time of the tap, so the
            // button follows whichever collection the unit shows by then.
            var place = i;
            var find = pieces.AddButton("panel_well").OnTap(() => Find(AvatarDataTable.GetAvatarParts(parts_[place])), rest: 30);
            find.KeepsLook = true;
            var icon = find.AddImage(null, "Part").Untouchable().Fill(6);
            icon.KeepsShape = true;
            set.Add((find, icon, find.AddImage("badge_count_cyan").Untouchable().At(Anchor.TopRight, 5, 5).Size(30, 30)));
            set[^1].Done.AddImage("icon_check").Untouchable().Size(21, 21);
        }
        reward = this.AddWell().Untouchable().At(Anchor.BottomRight, -18, 16).Size(130, 104).Box;
        imgSetReward = reward.AddImage(null, "Reward").Untouchable().At(0, 14).Size(62, 62);
        imgSetReward.KeepsShape = true;
        txtSetRewardCount = reward.AddLabel("", Styles.Gold with { Size = 22 }).At(Anchor.Bottom, 0, 6).Size(120, 30);
        setRewardComplete = reward.AddImage("badge_count_cyan").Untouchable().At(Anchor.TopRight, 6, 6).Size(34, 34);
        setRewardComplete.AddImage("icon_check").Untouchable().Size(24, 24);
    }

    /// <summary>
    /// Applies one state of opening, and is also the step of the tween. A share of 0.5 gives a
    /// height of 54 + 118 * 0.5 = 113. At 0 the pieces and the reward are hidden and not merely
    /// transparent.
    /// </summary>
    private void Unfold(float share)
    {
        openness = share;
        this.Height(ClosedHeight + (OpenHeight - ClosedHeight) * share);
        pieces.Shown(share > 0).Group().Opacity = share;
        // A collection with bonusType 0 has no reward box even when open. This is decided here and
        // not in Set, so a unit that gets another collection needs a Select afterwards, as
        // CollectionAvatarPanel.Open does.
        reward.Shown(share > 0 && collectionInfo_.bonusType != 0).Group().Opacity = share;
    }

    /// <summary>
    /// In a goal, the field parts holds the name of a slot, and value is the number of pieces to
    /// own in it.
    /// </summary>
    private void SetCollect()
    {
        var place = EEnumsAvatar.GetEnum(collectionInfo_.parts);
        var goal = collectionInfo_.value;
        // Rented parts don't count here.
        parts_ = [.. AvatarDataTable.GetCollectionPartsId(place).Where(Inventory.IsOwnForGood).OrderByDescending(AvatarDataTable.GetAvatarPartsGrade).Take(goal)];
        // The count stops at the goal: with a goal of 5 and 8 parts owned, the title gets 5 and 5.
        txtTitle.Text = Title(collectionInfo_.parts).With(goal, Math.Min(goal, Inventory.GetCollectionCount(place)));
        ShowPlaces(goal, GoalWidth);
        var sign = UIIconHelper.instance.GetPartsIcon(place);
        // Limited by the places that exist as well, so a goal of 12 would fill only the ten.
        for (var i = 0; i < Math.Min(goal, set.Count); i++)
        {
            // Owned parts take the first places, finest first. With a goal of 5 and 3 owned,
            // places 0 to 2 show parts and places 3 and 4 the faint sign of the slot.
            var isFilled = i < parts_.Length;
            set[i].Icon.Picture = isFilled ? ResourcesLoader.GetPartsIcon(parts_[i]) : sign;
            // Cleared because a set shown here before may have left the grey material on the icon.
            set[i].Icon.Material = null;
            set[i].Icon.Opacity(isFilled ? 1 : 0.3f);
            set[i].Done.Shown(isFilled);
            // An empty place has no entry in parts_, so the lookup in its tap handler would fail.
            // Places of a goal are therefore never tappable.
            set[i].Find.IsInteractable = false;
        }
    }

    private void SetCombo()
    {
        // In a set, the field parts is a list of ids in text form. It may hold at most as many ids
        // as there are places, because the loop below indexes set without a limit.
        parts_ = GameDataTable.ConvertStringToIntArray(collectionInfo_.parts);
        txtTitle.Text = "{0} ({1}/{2})".With(Title(collectionInfo_.id.ToString(CultureInfo.InvariantCulture)), parts_.Count(Inventory.IsOwnParts), parts_.Length);
        ShowPlaces(parts_.Length, SetWidth);
        for (var i = 0; i < parts_.Length; i++)
        {
            // Sets go by IsOwnParts, while goals go by IsOwnForGood, so the same part can count in
            // one and not in the other.
            var isOwned = Inventory.IsOwnParts(parts_[i]);
            set[i].Icon.Picture = ResourcesLoader.GetPartsIcon(parts_[i]);
            set[i].Icon.Material = isOwned ? null : World.Single<Skin>().Disabled;
            // Undoes the 0.3 that an empty place of a goal leaves behind.
            set[i].Icon.Opacity(1);
            set[i].Done.Shown(isOwned);
            set[i].Find.IsInteractable = !isOwned;
        }
    }

    /// <summary>Shows a number of places, as large as they fit side by side.</summary>
    private void ShowPlaces(int count, float width)
    {
        // Solves count * size + (count - 1) * Gap = width for the size, with PieceSize as the
        // upper limit. Ten pieces in 594 get 602 / 10 - 8 = 52.2 each; five would get 112.4 and
        // are held to 104.
        var size = Math.Min(PieceSize, (width + Gap) / count - Gap);
        for (var i = 0; i < set.Count; i++) set[i].Find.Shown(i < count).Size(size, size);
    }

    private void ShowReward(bool isReceived)
    {
        imgSetReward.Picture = UIIconHelper.instance.GetIcon((EPresentType)collectionInfo_.bonusType, _is_obtain: true);
        txtSetRewardCount.Text = "x{0}".With(collectionInfo_.bonusValue);
        setRewardComplete.Shown(isReceived);
    }

    private static string Title(string name) => LanguageDataTable.GetUILanguage(CollectionDataTable.AVATAR_UNIT_TITLE_KEY.With(name));
}
