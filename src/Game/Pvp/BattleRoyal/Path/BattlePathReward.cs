using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Pvp;

/// <summary>One of the two rewards of a step: dark until the step is reached, locked for players without the pass, ready to be taken, or taken.</summary>
/// <param name="owner">The text that says whom it is for.</param>
/// <param name="take">Called to claim it.</param>
public sealed class BattlePathReward(string owner, Action take) : UiPart
{
    private PrizeHeap heap = null!;
    private Image padlock = null!, complete = null!;
    private Label name = null!;
    private Button button = null!;

    /// <param name="reward">A code and an amount, as the table writes them.</param>
    public void Set(string reward, bool isReached, bool isLocked, bool isTaken)
    {
        var parts = GameDataTable.ConvertStringColonToIntArray(reward);
        heap.Set((EPresentType)parts[0], parts[1]);
        name.Text = EnumHelper.GetPresentNameAndCount(parts[0], parts[1]);
        padlock.Shown(isLocked && !isTaken);
        complete.Shown(isTaken);
        button.IsInteractable = isReached && !isLocked && !isTaken;
        heap.Dim(!isReached || isTaken);
        button.Image!.Picture = World.Single<Skin>().Picture(button.IsInteractable ? "panel_card_gold" : "panel_card");
    }

    protected override void Build()
    {
        button = this.AddButton("panel_card").Fill().OnTap(take, rest: 30);
        button.KeepsLook = true;
        heap = button.AddPart(new PrizeHeap()).Fill(new Margins(8, 16, 8, 36));
        name = button.AddLabel("", Styles.Small with { Colour = Colour.White }).Along(Edge.Bottom, 34, new Margins(6, 0, 6, 6));
        name.MinSize = 11;
        button.AddLabel("", Styles.Gold with { Size = 17 }, Anchor.Left).At(Anchor.TopLeft, 14, -9).Size(64, 24).Say(owner).MinSize = 10;
        padlock = button.AddImage("icon_lock").Untouchable().At(Anchor.TopRight, -4, -4).Size(32, 32);
        complete = button.AddImage("icon_check").Untouchable().At(0, 14).Size(70, 70).Tint(Colour.Parse("#8CFF7A"));
    }
}
