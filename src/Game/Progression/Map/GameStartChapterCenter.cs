using System.Numerics;
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Player;
using GameLib.PlayScreen;
using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.Progression;

/// <summary>The chapter in the middle, with the player's avatar on the stage that comes next, and the rival on the last.</summary>
public sealed class GameStartChapterCenter : GameStartChapter
{
    /// <summary>How long the player's avatar takes to come in or to go.</summary>
    public const float TrickSeconds = 0.18f;

    private const string Layer = "AVATAR";

    /// <summary>How far avatars stand above the middle of a stage, so that their feet are on its floor.</summary>
    private const float FeetAbove = 108;

    private AvatarWindow player = null!, npc = null!;
    private Image masterToken = null!;
    private Particles playerTeleportFx = null!;
    private UiBox chapterClearFx = null!;
    private int rival;
    private bool isDressed;

    /// <summary>Puts the player's avatar on a stage.</summary>
    public void RefreshPlayerAvatarPos(int _stage)
    {
        if (Find(_stage) is not { } node) return;
        if (node == Nodes[^1] || _stage == PuzzleDataTable.GetPuzzleChapterStageInfo(mChapter).LastOrDefault()) npc.Hidden();
        Stand(player, node);
        player.Shown(true);
        if (isDressed) return;
        isDressed = true;
        player.Frame.SetAsync<MainMenuController>(PlayerInfo.Instance.avatar.GetAvatarInfo(), Layer);
    }

    /// <summary>Drops the stamp on a stage that has just been won. False when the stage isn't in this chapter.</summary>
    public bool PlayClearTackTween(int _stage)
    {
        if (Find(_stage) is not { } node) return false;
        node.PlayClearTackTween();
        return true;
    }

    /// <summary>Celebrates that the whole chapter is won.</summary>
    public void PlayChapterClearFx(Action _callback)
    {
        const float length = 2.4f;
        chapterClearFx.Object.SiblingIndex = int.MaxValue;
        chapterClearFx.Shown(true);
        SoundManager.PlayOneShot(ESOUND_EFFECT.ingame_clear);
        foreach (var node in Nodes) node.Throb(1.15f);
        Object.After(length, () =>
        {
            chapterClearFx.Hidden();
            _callback();
        });
    }

    public void PlayTeleportFx()
    {
        playerTeleportFx.Object.LocalPosition = player.Object.LocalPosition;
        playerTeleportFx.Play();
    }

    /// <summary>Brings the player's avatar in or sends it away.</summary>
    public void AvatarTrickActive(bool _active)
    {
        player.Object.CancelTweens();
        player.Object.ScaleTo(_active ? Vector3.One : new Vector3(0, 1.5f, 1), TrickSeconds).Ease(_active ? Ease.OutBack : Ease.InQuad);
    }

    protected override void SetStage()
    {
        base.SetStage();
        for (var i = 0; i < Nodes.Count; i++) Nodes[i].Named("Center_Stage_{0:00}".With(Nodes[i].stage));
        foreach (var avatar in (ReadOnlySpan<AvatarWindow>)[npc, player]) avatar.Hidden().Object.SiblingIndex = int.MaxValue;
        var ids = PuzzleDataTable.GetPuzzleChapterStageInfo(mChapter);
        if (ids.Length == 0) return;
        var last = ids[^1];
        masterToken.Shown(last == PuzzleDataTable.GetPuzzleMaxStage() && controller.lastClearStage < last);
        if (ids.Contains(controller.lastStage) && controller.lastClearStage < controller.lastStage) RefreshPlayerAvatarPos(controller.lastStage);
        if (controller.lastStage < last) SetNpcAvatar(Nodes[ids.Length - 1]);
        if (Find(last) is { } node) masterToken.At(node.Box.Offset.X, node.Box.Offset.Y + 217);
    }

    protected override void Build()
    {
        base.Build();
        npc = AddAvatar("Rival");
        // The rival greets again when the clothes have loaded, since nobody has seen the first greeting.
        npc.Frame.Appeared += Greet;
        player = AddAvatar("Player");
        masterToken = this.AddImage(UIIconHelper.instance.GetIcon(EPresentType.MASTER_STAR, true), "Master token").Untouchable().Size(58, 58).Hidden();
        playerTeleportFx = this.AddSparks(HudSparks.Burst with { Count = 40, Speed = 520, Size = 34 });
        chapterClearFx = this.AddBox("Chapter clear").Hidden();
        chapterClearFx.AddImage("rays").Untouchable().Size(760, 760).Opacity(0.8f);
        chapterClearFx.AddPart(new BigWord("word_clear"));
    }

    /// <summary>Avatars let touches through to the stage below them.</summary>
    private AvatarWindow AddAvatar(string name)
    {
        var window = this.AddPart(new AvatarWindow(), name).Size(130, 186).Pivot(0.5f, 0.05f).Hidden();
        window.Group().BlocksPointer = false;
        return window;
    }

    private static void Stand(AvatarWindow avatar, GameStartChapterStage node) => avatar.At(node.Box.Offset.X, node.Box.Offset.Y + FeetAbove);

    private void SetNpcAvatar(GameStartChapterStage node)
    {
        var index = PuzzleDataTable.GetChapterInfo(mChapter).bossIdx;
        if (index <= 0) return;
        Stand(npc, node);
        npc.Shown(true);
        if (index != rival)
        {
            rival = index;
            npc.Frame.SetAsync<MainMenuController>(NPCDataTable.GetNpcAvatarInfo(index), Layer);
        }
        Greet();
    }

    /// <summary>The rival plays a gesture.</summary>
    private void Greet() => npc.Frame.avatarController_?.PlayAvatarMotion(AvatarMotionDataTable.GetAvatarMotionRandom());
}
