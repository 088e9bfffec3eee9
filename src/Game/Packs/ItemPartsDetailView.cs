/*
 * Draws one entry of the event pack set list and handles the taps on it. Build lays out the
 * controls; ScrollCellIndex fills them for an index and keeps the entry in eventPackSetInfo_,
 * which ShowReward, Select and Claim read. Taps on the card and answers to a claim both end in the
 * selectSet callback of the shared SSupportPack. The view gets new contents only through another
 * call of ScrollCellIndex.
 */
using System.Numerics;
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Packs;

/// <summary>A set of garments: which of them the player has had, and what all of them together bring.</summary>
public sealed class ItemPartsDetailView : UiPart
{
    /// <summary>
    /// ScrollCellIndex reads this many entries from both PackSets.PartsOf and TrySetAttainState, so
    /// neither may return fewer.
    /// </summary>
    private const int Places = 4;
    private const float Side = 104;

    private readonly UIPartsPanel[] partsPanel = new UIPartsPanel[Places];
    private readonly Image[] lockPanel = new Image[Places], obtainComplete = new Image[Places];
    private Image selectPanel = null!, setRewardPossible = null!, setRewardComplete = null!;
    private Label txtItemTitle = null!, txtSetRewardCount = null!, txtSetRewardName = null!, txtSetProgress = null!;
    private UIItemPanel itemPanel = null!;
    private Button btnSetRewardObtain = null!;
    private SEventPackSet eventPackSetInfo_;

    private static SSupportPack Packs => ContentInfo.Instance.supportPack;

    public void ScrollCellIndex(int _idx)
    {
        eventPackSetInfo_ = Packs.eventPackSetList[_idx];
        var id = eventPackSetInfo_.setId;
        selectPanel.Shown(Packs.IsSelectSetID(id));
        txtItemTitle.Text = LanguageDataTable.GetUILanguage($"event_pack_set_title_{id}");
        var (parts, attained) = (PackSets.PartsOf(eventPackSetInfo_), Packs.TrySetAttainState(id));
        for (var i = 0; i < Places; i++) SetItem(parts[i], i, attained[i]);
        // Part 0 marks an empty place. With parts 11, 12, 0, 0 and only the first one had, shown
        // is 2 and had is 1, so the text is (1/2). Since had counts true flags in empty places
        // too, those must be false for the two numbers to meet.
        var (shown, had) = (parts.Count(static part => part != 0), attained.Count(static has => has));
        ShowReward(had == shown, Packs.TrySetAttainRewarded(id));
        txtSetProgress.Text = had == shown ? LanguageDataTable.GetSystemLanguage("SYS_TEXT_RECEIVE_REWARD") : $"({had}/{shown})";
    }

    protected override void Build()
    {
        this.AddImage("panel_card").Fill();
        selectPanel = this.AddImage("panel_card_selected").Untouchable().Fill();
        this.AddButton().Fill().OnTap(Select).IsSpringy = false;
        txtItemTitle = this.AddLabel("", Styles.Heading with { Size = 26 }, Anchor.Left).At(Anchor.TopLeft, 24, -12).Size(440, 38);
        txtItemTitle.MinSize = 15;
        for (var i = 0; i < Places; i++)
        {
            // Places are 112 apart, so they begin at 22, 134, 246 and 358.
            var x = 22 + i * (Side + 8);
            partsPanel[i] = this.AddPart(new UIPartsPanel()).At(Anchor.BottomLeft, x, 26).Size(Side, Side);
            lockPanel[i] = this.AddImage("icon_lock").Untouchable().At(Anchor.BottomLeft, x + Side - 38, 22).Size(40, 40);
            obtainComplete[i] = this.AddImage("icon_check").Untouchable().At(Anchor.BottomLeft, x + Side - 40, 20).Size(44, 44);
        }
        var reward = this.AddBox("Reward").Along(Edge.Right, 186, new Margins(0, 10, 12, 10));
        itemPanel = reward.AddPart(new UIItemPanel { initSize_ = new Vector2(84) }).At(Anchor.Top, 0, -2);
        txtSetRewardName = reward.AddLabel("", Styles.Small with { Size = 19, Colour = Colour.White }).At(Anchor.Top, 0, -86).Size(176, 26);
        (txtSetRewardName.Wraps, txtSetRewardName.MinSize) = (false, 11);
        txtSetRewardCount = itemPanel.AddLabel("", Styles.Gold with { Size = 20 }, Anchor.Right).Along(Edge.Bottom, 26, new Margins(9, 0, 6, 2));
        (txtSetRewardCount.Wraps, txtSetRewardCount.MinSize) = (false, 10);
        btnSetRewardObtain = reward.AddPrimary("").At(Anchor.Bottom, 0, 4).Size(176, 62).OnTap(Claim);
        // The progress text is the button's own label, so it goes away with the button once the
        // reward has been claimed.
        txtSetProgress = btnSetRewardObtain.Label!;
        txtSetProgress.Style = Styles.Button with { Size = 24 };
        setRewardPossible = btnSetRewardObtain.AddImage("badge_dot").Untouchable().At(Anchor.TopRight, 4, 6).Size(26, 26);
        setRewardComplete = reward.AddImage("icon_check").Untouchable().At(Anchor.Bottom, 0, 4).Size(58, 58);
    }

    private void SetItem(int part, int place, bool isHad)
    {
        var isShown = part != 0;
        partsPanel[place].Shown(isShown);
        lockPanel[place].Shown(isShown && !isHad);
        obtainComplete[place].Shown(isShown && isHad);
        if (!isShown) return;
        partsPanel[place].Set(part);
        partsPanel[place].SetGradeSclae(!isHad);
    }

    private void ShowReward(bool isComplete, bool isRewarded)
    {
        var (kind, value) = ((EPresentType)eventPackSetInfo_.rewardType, eventPackSetInfo_.rewardValue);
        // The result decides what value means. If it is true, 50 is an amount: the panel gets id 0
        // and the label says x50. If it is false, 50 is passed to the panel as the id and the
        // label stays empty.
        var isCounted = EnumHelper.TryGetPresentLanguage(kind, value, out var name);
        itemPanel.Set(kind, isCounted ? 0 : value, -1);
        if (isCounted) itemPanel.SetGoldBasicPanel();
        itemPanel.SetGrayScale(isComplete ? 0 : 1);
        txtSetRewardName.Text = name;
        txtSetRewardCount.Text = isCounted ? "x{0}".With(value) : "";
        setRewardComplete.Shown(isRewarded);
        // An incomplete set keeps its button visible but not tappable, because the button carries
        // the progress text.
        btnSetRewardObtain.Shown(!isRewarded).IsInteractable = isComplete;
        setRewardPossible.Shown(isComplete);
    }

    private void Select()
    {
        // Stored before the callback runs, so that a listener that reads selectSetId finds the new
        // choice.
        Packs.selectSetId = eventPackSetInfo_.setId;
        Packs.selectSet?.Invoke(eventPackSetInfo_.setId);
    }

    private void Claim()
    {
        var id = eventPackSetInfo_.setId;
        // Hidden before the request leaves, so that a second tap can't send it again while the
        // answer is awaited.
        btnSetRewardObtain.Hidden();
        // selectSetId is read when the answer arrives, so a set chosen in the meantime stays
        // selected.
        Packs.RequestSetReward(id, _ => Packs.selectSet?.Invoke(Packs.selectSetId));
    }
}
