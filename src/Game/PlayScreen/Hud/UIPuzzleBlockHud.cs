/*
 * Shows how many mission blocks are still to be removed, beside one or two icons of them. Build
 * creates the parts once, Set fills them in from the current level, and OnExit hides them. In
 * between, the subscription made in OnStart turns the number collected into the number left, hands
 * it to RefreshCount and then plays the effects of a collection. CallingFrom has to run before
 * RefreshCount or OnExit, since it creates remainBlockFx and Build doesn't.
 */
using System.Globalization;
using GameLib.Foundation;
using GameLib.Puzzle;
using R3;

namespace GameLib.PlayScreen;

/// <summary>The counters of blocks to be removed from the board.</summary>
public sealed class UIPuzzleBlockHud : UiPart
{
    private UIPuzzleRemainBlockFx remainBlockFx = null!;
    private Image msnBlock0 = null!, msnBlock1 = null!, msnBlock2 = null!;
    private Label remainedMissionBlockCntLocText = null!;
    private UiBox missionCollectionSpot = null!;
    private Particles missionCollectFx = null!;
    private SceneObject missionSuccessFx = null!;

    public void Set()
    {
        var level = MyPuzzleLevel.instance;
        Object.IsShown = true;
        var isPair = MissionIcons.IsPair(level);
        var (first, second) = MissionIcons.All(level);
        // A pair fills the two small icons at -46 and -14. Otherwise the first picture goes into
        // the large one at -32. Show hides an icon that gets null.
        Show(msnBlock0, isPair ? null : first);
        Show(msnBlock1, isPair ? first : null);
        Show(msnBlock2, second);
        missionSuccessFx.IsShown = false;
        // Shown again here because the success effect of an earlier mission hides this text.
        remainedMissionBlockCntLocText.Shown(true).Text = Format(level.missionValue);
        remainedMissionBlockCntLocText.Tint = Colour.White;
    }

    public void RefreshCount(int _count)
    {
        remainedMissionBlockCntLocText.Text = Format(_count);
        remainBlockFx.Set(_count);
    }

    public void PlayBlockCollectionFx(int _collect_cnt)
    {
        var level = MyPuzzleLevel.instance;
        // Compares by the order of the enum: groups after Coffee get no sparks, but still the
        // throb and the sound.
        if (level.missionBlockRmvGrp <= EBlockRemovalGroup.Coffee) missionCollectFx.Play();
        remainedMissionBlockCntLocText.Throb();
        // Only the exact count is success: with a missionValue of 20, the count 20 starts the
        // success effect, while 21 sounds like an ordinary block.
        var isDone = _collect_cnt == level.missionValue;
        if (isDone) Start(TweenUtil.PlayFxObject(missionSuccessFx, () => remainedMissionBlockCntLocText.Hidden(), null, 0, true));
        SoundManager.PlayOneShot(isDone ? ESOUND_EFFECT.ingame_mission_block_clear : ESOUND_EFFECT.ingame_mission_block);
    }

    /// <summary>Tells the play where collected blocks fly.</summary>
    public void PlaceSpots() => Looks.Spots.SetMissionBlockCollectSpot(missionCollectionSpot.Object.Position);

    public void OnExit()
    {
        remainBlockFx.Init();
        Object.IsShown = false;
    }

    /// <param name="middle">Where the last blocks are announced: over the board.</param>
    public UIPuzzleBlockHud CallingFrom(IUi middle)
    {
        remainBlockFx = middle.AddPart(new UIPuzzleRemainBlockFx()).Fill();
        return this;
    }

    protected override void Build()
    {
        this.AddImage("hud_mission").Untouchable().Fill();
        this.AddLabel(LanguageDataTable.GetSystemLanguage("SYS_TEXT_PUZZLE_GOAL"), Styles.Heading with { Size = 20 }).Along(Edge.Top, 34, new Margins(8, 2, 8, 0));
        // Has the position of the large icon, so that blocks fly there and the sparks rise from
        // it.
        missionCollectionSpot = this.AddBox("Spot").At(-32, -14);
        msnBlock0 = AddIcon(-32, 62);
        msnBlock1 = AddIcon(-46, 44);
        msnBlock2 = AddIcon(-14, 44);
        remainedMissionBlockCntLocText = this.AddNumber(HudStyles.Number with { Size = 40 }, 68, 54).At(33, -15);
        missionCollectFx = missionCollectionSpot.AddSparks(HudSparks.Collect);
        var success = this.AddBox("Success").At(33, -15).Hidden();
        success.AddImage("icon_check").Untouchable().Size(50, 50).Tint(Colour.Parse("#8CFF7A"));
        success.AddSparks(HudSparks.Burst, true);
        missionSuccessFx = success.Object;
    }

    protected override void OnStart()
    {
        var play = PuzzleManager.instance;
        play.curMsnBlockCollectCnt.Subscribe(this, static (count, hud) =>
        {
            // Blocks beyond the goal leave 0, not a negative number: 22 collected of 20 gives
            // Math.Max(0, -2) = 0.
            hud.RefreshCount(Math.Max(0, MyPuzzleLevel.instance.missionValue - count));
            // A count of 0 only sets the number, without throb, sparks or sound.
            if (count > 0) hud.PlayBlockCollectionFx(count);
        }).AddTo(this);
    }

    private static void Show(Image icon, Picture? picture) => icon.Shown(picture != null).Picture = picture;

    private static string Format(int count) => count.ToString(GameConfiguration.NUM_FMT, CultureInfo.InvariantCulture);

    private Image AddIcon(float x, float size)
    {
        var icon = this.AddImage(null, "Mission").Untouchable().At(x, -14).Size(size, size);
        icon.KeepsShape = true;
        return icon;
    }
}
