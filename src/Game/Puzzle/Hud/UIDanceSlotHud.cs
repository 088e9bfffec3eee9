/*
 * Shows collected dance cards in a row of slots and the time left as a gauge below them. Build
 * makes the parts, Setup decides whether the row is seen and clears it, and OnStart subscribes to
 * the dance actuator, whose events then drive everything: a card leads to Collect, a start or end
 * of dance time to ShowTime. PlaceSpots reports back to the play where the slots are.
 */
using R3;

namespace GameLib;

/// <summary>
/// The slots that dance cards fly to. Three cards bring dance time, which drains away in the same place; cards that come
/// meanwhile score.
/// </summary>
public sealed class UIDanceSlotHud : UiPart
{
    private const float SlotSize = 52, Gap = 6;

    private readonly Image[] danceSoulSlots = new Image[DanceActuator.COLLECT_MAX_CNT];
    private readonly Particles[] collectFx = new Particles[DanceActuator.COLLECT_MAX_CNT];
    private Picture? danceSoulSlotEmptySprite;
    private GainText extraScore = null!;
    private Image timeTrack = null!, timeLeft = null!;

    public void Setup()
    {
        var play = PuzzleManager.instance;
        this.Shown(play.kind.HasDanceTime && play.levelId.Value != PuzzleManager.ShowStage);
        EmptyDanceCardSlots();
    }

    /// <summary>
    /// Reads the positions at the moment of the call, so slots that move later need another call.
    /// </summary>
    public void PlaceSpots() => PuzzleManager.instance.SetDanceSoulCollectSpot(Array.ConvertAll(danceSoulSlots, static slot => slot.Object.Position));

    public void EmptyDanceCardSlots()
    {
        foreach (var slot in danceSoulSlots) Show(slot, danceSoulSlotEmptySprite);
        timeTrack.Hidden();
    }

    protected override void Build()
    {
        // One gap fewer than slots: three slots take 3 * 58 - 6 = 168.
        this.Size(danceSoulSlots.Length * (SlotSize + Gap) - Gap, SlotSize);
        danceSoulSlotEmptySprite = World.Single<Skin>().Picture("dance_slot_empty");
        for (var i = 0; i < danceSoulSlots.Length; i++)
        {
            danceSoulSlots[i] = this.AddImage(danceSoulSlotEmptySprite, "Slot").Untouchable().At(Anchor.Left, i * (SlotSize + Gap), 0);
            collectFx[i] = danceSoulSlots[i].AddSparks(HudSparks.Burst with { Texture = "note", Count = 12, Speed = 260, Size = 30 });
        }
        // Box.Width is the width set at the top of Build, so that size must come first.
        timeTrack = this.AddImage("gauge_track").Untouchable().At(Anchor.Bottom, 0, -26).Size(Box.Width, 20).Hidden();
        timeLeft = timeTrack.AddImage("gauge_pink").Untouchable().Fill();
        extraScore = this.AddPart(new GainText()).At(Anchor.Right, 150, 0);
    }

    protected override void OnStart()
    {
        var dance = PuzzleManager.instance.danceActuator_;
        dance.ObserveDanceSoulCollected().Subscribe(this, static (card, hud) => hud.Collect(card)).AddTo(this);
        dance.ObserveDanceTime().Subscribe(this, static (isOn, hud) => hud.ShowTime(isOn)).AddTo(this);
    }

    private static void Show(Image slot, Picture? picture)
    {
        // The size is set with each picture, so cards and empty slots take the same room.
        slot.Picture = picture;
        slot.Size(SlotSize, SlotSize);
    }

    private void Collect(DanceSoulCollectInfo card)
    {
        // Cards beyond the row land in the last slot: with three slots, an idx of 3 becomes 2.
        var index = Math.Min(card.idx, danceSoulSlots.Length - 1);
        Show(danceSoulSlots[index], DanceSoulSpriteHelper.instance.GetSprite(card.soulInfo.matchType));
        danceSoulSlots[index].Throb(1.5f);
        collectFx[index].Play();
        var dance = PuzzleManager.instance.danceActuator_;
        // The bonus text needs both dance time and more souls than slots, so with three slots it
        // starts at the fourth.
        if (dance.IsDanceTimeNow && dance.GetSoulCount() > danceSoulSlots.Length) extraScore.Show(DanceActuator.DANCESOUL_EXTRA_COLLECT_BONUS);
    }

    private void ShowTime(bool isOn)
    {
        // Stops a drain that still runs; otherwise it would go on writing Share beside the new
        // one.
        timeLeft.Object.CancelTweens();
        if (!isOn)
        {
            // This hides the gauge as well as clearing the cards.
            EmptyDanceCardSlots();
            return;
        }
        timeTrack.Shown(true);
        timeLeft.Object.Vary(1, 0, DanceActuator.Seconds, share => timeLeft.Share = share);
    }
}
