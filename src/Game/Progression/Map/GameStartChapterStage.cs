/*
 * Draws one stage and takes its taps. Its chapter calls Set whenever the place gets a stage, and
 * Set derives won, next or locked from the controller's progress and shows or hides the pieces
 * that Build made once. Because places are reused, Set also has to undo what the former stage
 * left, such as running tweens and a ranker's portrait. Later calls refresh only the advert offer
 * or drop the stamp, using the stage and stars that Set stored.
 */
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Player;
using GameLib.PlayScreen;
using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.Progression;

/// <summary>A stage on the map: locked, next, or won with its stars, its stamp and whoever is best at it.</summary>
public sealed class GameStartChapterStage : UiPart
{
    private const int PerfectStars = 3, HardDifficulty = 3;

    /// <summary>From the moment in which the stamp falls until it has landed.</summary>
    public const float StampSeconds = 0.35f;

    private Button btnSelect = null!, btnViewRanker = null!;
    private Image floor = null!, select = null!, dancerPlace = null!, notClear = null!, tack = null!, adsChance = null!, crown = null!, hard = null!;
    private StarRow stars = null!;
    private Label txtStage = null!;
    private SimpleProfileGenerator profile = null!;
    private Particles clearTackFx = null!;
    /// <summary>
    /// Kept from Set, since the advert offer and the falling stamp need the stars later.
    /// </summary>
    private int star_;

    public required GameStartChapter chapter { get; init; }

    public int stage { get; private set; }

    private GameStartChapterController Map => chapter.controller;

    /// <summary>
    /// With lastClearStage 6, stages 1 to 6 are won. The test against 0 keeps spare places, whose
    /// stage is 0, from counting as won.
    /// </summary>
    private bool IsWon => stage > 0 && stage <= Map.lastClearStage;

    public void Set(int _stage, int _star, bool isBoss)
    {
        (stage, star_) = (_stage, _star);
        // IsWon reads the stage stored just above, so that must come first. With lastClearStage 6
        // and lastStage 7, stage 7 is next and 8 is locked; once both are equal, no stage is next.
        var isNext = !IsWon && _stage == Map.lastStage;
        var isLocked = !IsWon && !isNext;
        // The rival's size goes before that of the next stage, so a rival who is next gets 1.1 and
        // not 1.16.
        this.Scale(isBoss ? 1.1f : isNext ? 1.16f : 0.92f);
        Pulse(isNext);
        txtStage.Text = "{0}".With(_stage);
        txtStage.Opacity(isLocked ? 0.55f : 1);
        floor.Picture = World.Single<Skin>().Picture(
            isLocked ? "map_stage_locked" : isBoss ? "map_stage_boss" : isNext ? "map_stage_open" : ChapterLook.Of(chapter.mChapter).Floor);
        notClear.Shown(isLocked);
        crown.Shown(isBoss && IsWon);
        hard.Shown(!isLocked && PuzzleDataTable.GetPuzzleDifficulty(_stage) == HardDifficulty);
        ShowSelect(isNext);
        stars.Shown(IsWon).Lit = _star;
        btnViewRanker.Shown(IsWon);
        btnSelect.IsSpringy = !isLocked;
        // The stage just won stays without its stamp here, because PlayClearTackTween drops it
        // afterwards. The controller clears previousLastClearStage only after the chapters are
        // drawn, so a later drawing shows the stamp at once.
        tack.Shown(IsWon && _stage != PlayerInfo.Instance.puzzle.previousLastClearStage);
        tack.Picture = World.Single<Skin>().Picture(_star == PerfectStars ? "map_stamp_perfect" : "map_stamp_clear");
        OnAdsFinishedTimer();
        if (IsWon) ShowRanker();
    }

    public void OnExit()
    {
        // With stage 0 the place is no longer won, so a later advert refresh offers nothing here,
        // and a ranker's answer still on its way is ignored.
        stage = 0;
        this.Hidden();
    }

    /// <summary>Offers an advert for another try, if there is no heart left.</summary>
    public void OnAdsFinishedTimer() =>
        adsChance.Shown(IsWon && star_ < PerfectStars && PlayerInfo.Instance.monetary.heart == 0 && Map.adsCondition is { isTimer: false });

    /// <summary>The stamp falls on a stage that has just been won.</summary>
    public void PlayClearTackTween()
    {
        // The stamp starts at three times its size and unseen, is fully visible after half of
        // StampSeconds, about 0.18 seconds, and lands at the end.
        tack.Shown(true).Scale(3);
        tack.Opacity(0).FadeTo(1, StampSeconds / 2);
        // Sparks, throb and sound wait for the landing. The controller waits StampSeconds too
        // before it sends the avatar off.
        tack.Object.ScaleTo(1, StampSeconds).Ease(Ease.InQuad).OnEnd(() =>
        {
            clearTackFx.Play();
            floor.Throb(1.12f);
            SoundManager.PlayOneShot(star_ == PerfectStars ? ESOUND_EFFECT.sfx_Fx_PerfectStamp : ESOUND_EFFECT.sfx_Fx_ClearStamp);
        });
    }

    protected override void Build()
    {
        this.Size(156, 96);
        select = this.AddImage("map_spot").Untouchable().At(Anchor.Bottom, 0, 40).Size(150, 260).Tint(Colour.Parse("#FFE9A8")).Hidden();
        btnSelect = this.AddButton().Fill().OnTap(() =>
        {
            // The lock's visibility, set in Set, decides whether the stage can be played. A won
            // stage passes too, so it can be played again.
            if (notClear.Object.IsShown) return;
            SoundManager.PlayOneShot(ESOUND_EFFECT.button_Over);
            CommonUIInstance.instance.gameStart.Set(stage, 0, EChallengeRule.None);
        }, sound: null);
        floor = btnSelect.Image = btnSelect.AddImage("map_stage_locked").Untouchable().Fill();
        // Invisible, but makes the avatar on the next stage part of the button: the avatar is drawn elsewhere, and takes no touches.
        dancerPlace = btnSelect.AddImage(null, "Dancer").At(Anchor.Top, 0, 112).Size(56, 112).Hidden();
        txtStage = btnSelect.AddLabel("", Styles.Title with { Size = 32, OutlineColour = Colour.Parse("#2A1163") }).At(0, 7).Size(90, 44);
        notClear = btnSelect.AddImage("icon_lock").Untouchable().At(Anchor.Right, 0, -14).Size(34, 34).Opacity(0.8f);
        crown = btnSelect.AddImage("icon_crown").Untouchable().At(Anchor.Top, 0, 34).Size(44, 44).Tint(Colour.Parse("#FFE48A"));
        hard = btnSelect.AddImage("glow").Untouchable().At(Anchor.Top, 0, 34).Size(76, 76).Tint(Colour.Parse("#FF3D6E")).Hidden();
        hard.AddImage("icon_bolt").Untouchable().Size(42, 42).Tint(Colour.Parse("#FFE48A"));
        stars = btnSelect.AddPart(new StarRow("star_small_on", "star_small_off", 32)).At(Anchor.Bottom, 0, -16);
        tack = btnSelect.AddImage("map_stamp_clear").Untouchable().At(Anchor.TopLeft, 2, 6).Size(46, 46);
        clearTackFx = btnSelect.AddSparks(HudSparks.Burst);
        // The stage is read at the tap and not when the button is built, so one handler serves
        // every stage that this place shows.
        btnViewRanker = this.AddButton("button_round").At(Anchor.TopRight, 14, 26).Size(56, 56).OnTap(() => Map.ViewRanker(stage));
        profile = btnViewRanker.AddPart(new SimpleProfileGenerator()).At(0, 2).Size(46, 46).Hidden();
        profile.Object.Add(new ClipBox { Shape = World.Single<Skin>().Picture("shape_round") });
        adsChance = this.AddImage("badge_dot").Untouchable().At(Anchor.Left, -12, 0).Size(42, 42);
        adsChance.AddImage("icon_video").Untouchable().Size(26, 26);
    }

    private void Pulse(bool isNext)
    {
        // A former pulse would run on for ever and leave the floor at a size between 1 and 1.08,
        // so it is stopped and the size put back before a new one starts.
        floor.Object.CancelTweens();
        floor.Scale(1);
        if (isNext) floor.Object.ScaleTo(1.08f, 0.55f).Ease(Ease.InOutSine).PingPong();
    }

    private void ShowSelect(bool isNext)
    {
        // Stops the endless fade of a former next stage before the light is hidden or begins again
        // from half opacity.
        select.Object.CancelTweens();
        select.Shown(isNext);
        dancerPlace.Shown(isNext);
        if (isNext) select.Opacity(0.5f).FadeTo(1, 0.8f).Ease(Ease.InOutSine).PingPong();
    }

    private void ShowRanker()
    {
        // Remembers which stage the question was for, since the place may be given another before
        // the answer comes.
        var shown = stage;
        // Hidden until the answer is there, so that the best player of the former stage isn't
        // shown for this one.
        profile.Hidden();
        // The first entry of the ranks counts as the best. If the list is missing or empty, -1 is
        // asked for instead.
        var best = PlayerInfo.Instance.puzzle.GetStageInfo(stage).ranks is { Count: > 0 } ranks ? ranks[0].sn : -1;
        OtherInfo.instance.GetOtherInfo(best, other =>
        {
            // The answer may come when the place shows another stage.
            if (IsAlive && stage == shown) profile.Shown(true).SetProfile(other.avatar);
        });
    }
}
