using GameLib.Foundation;
using GameLib.Puzzle;
using R3;

namespace GameLib.PlayScreen;

/// <summary>
/// The slots that dance cards fly to, beside the name of the stage. Three cards bring dance time; cards that come
/// meanwhile score.
/// </summary>
/// <param name="isAtEdge">Whether it stands in the narrow column at the window's edge, below the time.</param>
public sealed class UIDanceSlotHud(bool isAtEdge = false) : UiPart
{
    private const float SlotSize = 46, Gap = 4;

    private readonly Image[] danceSoulSlots = new Image[DanceActuator.COLLECT_MAX_CNT];
    private readonly Particles[] collectFx = new Particles[DanceActuator.COLLECT_MAX_CNT];
    private Picture? danceSoulSlotEmptySprite;
    private GainText extraScore = null!;

    public void Setup()
    {
        var play = PuzzleManager.instance;
        this.Shown(play.kind.HasDanceTime && play.levelId.Value != PuzzleManager.ShowStage);
        EmptyDanceCardSlots();
    }

    public void PlaceSpots() => Looks.Spots.SetDanceSoulCollectSpot(Array.ConvertAll(danceSoulSlots, static slot => slot.Object.Position));

    public void EmptyDanceCardSlots()
    {
        foreach (var slot in danceSoulSlots) Show(slot, danceSoulSlotEmptySprite);
    }

    protected override void Build()
    {
        this.Size(danceSoulSlots.Length * (SlotSize + Gap) - Gap, SlotSize);
        danceSoulSlotEmptySprite = World.Single<Skin>().Picture("dance_slot_empty");
        for (var i = 0; i < danceSoulSlots.Length; i++)
        {
            danceSoulSlots[i] = this.AddImage(danceSoulSlotEmptySprite, "Slot").Untouchable().At(Anchor.Left, i * (SlotSize + Gap), 0);
            collectFx[i] = danceSoulSlots[i].AddSparks(HudSparks.Burst with { Texture = "note", Count = 12, Speed = 260, Size = 30 });
        }
        if (isAtEdge) this.At(Anchor.Top, 0, -176).Scale(0.84f);
        else this.At(Anchor.TopRight, -14, -16);
        // Points for extra cards stand beside the slots, because the points of the dance itself are shown below them. At the edge there is room
        // below.
        extraScore = isAtEdge
            ? this.AddPart(new GainText()).At(Anchor.Bottom, 0, -60)
            : this.AddBox("Beside").At(Anchor.Right, 32, 0).Size(0, 0).AddPart(new GainText()).At(0, 0).Scale(0.55f);
    }

    protected override void OnStart()
    {
        var dance = PuzzleManager.instance.danceActuator_;
        dance.ObserveDanceSoulCollected().Subscribe(this, static (card, hud) => hud.Collect(card)).AddTo(this);
        dance.ObserveDanceTime().Where(static isOn => !isOn).Subscribe(this, static (_, hud) => hud.EmptyDanceCardSlots()).AddTo(this);
    }

    private static void Show(Image slot, Picture? picture)
    {
        slot.Picture = picture;
        slot.Size(SlotSize, SlotSize);
    }

    private void Collect(DanceSoulCollectInfo card)
    {
        var index = Math.Min(card.idx, danceSoulSlots.Length - 1);
        Show(danceSoulSlots[index], DanceSoulSpriteHelper.instance.GetSprite(card.soulInfo.matchType));
        danceSoulSlots[index].Throb(1.5f);
        collectFx[index].Play();
        var dance = PuzzleManager.instance.danceActuator_;
        if (dance.IsDanceTimeNow && dance.GetSoulCount() > danceSoulSlots.Length) extraScore.Show(DanceActuator.DANCESOUL_EXTRA_COLLECT_BONUS);
    }
}
