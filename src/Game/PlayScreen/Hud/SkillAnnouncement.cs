using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.PlayScreen;

/// <summary>Says over the board that a skill goes off: the player's from the left, the rival's from the right.</summary>
public sealed class SkillAnnouncement : UiPart
{
    private const float Seconds = 1.5f;

    private SceneObject playerSkill = null!, npcSkill = null!;
    private FacePortrait playerFace = null!, npcFace = null!;

    /// <summary>Prepares the faces of those who play now.</summary>
    public void Set(SAvatarInfo player, SAvatarInfo? rival)
    {
        playerFace.Set(player);
        if (rival is { } known) npcFace.Set(known);
    }

    public void Show(bool isPlayers)
    {
        SoundManager.PlayOneShot(ESOUND_EFFECT.npc_attack);
        Object.IsShown = false;
        playerSkill.IsShown = isPlayers;
        npcSkill.IsShown = !isPlayers;
        Object.IsShown = true;
        Object.CancelTweens();
        Object.After(Seconds, () => Object.IsShown = false);
    }

    protected override void Build()
    {
        this.Size(640, 150).Hidden();
        (playerSkill, playerFace) = AddSide("tag_player", "SYS_TEXT_PUZZLE_PLAYER_SKILL", -1, "#FF8FD0");
        (npcSkill, npcFace) = AddSide("tag_opponent", "SYS_TEXT_PUZZLE_RIVAL_SKILL", 1, "#49E6FF");
    }

    private (SceneObject Side, FacePortrait Face) AddSide(string portrait, string text, int side, string colour)
    {
        var half = this.AddBox(portrait).Fill();
        var band = half.AddBox("Band").Size(600, 110);
        band.AddImage("banner_title").Untouchable().Fill();
        band.AddLabel(LanguageDataTable.GetSystemLanguage(text), Styles.Title with { Size = 40 }).Fill(new Margins(side < 0 ? 130 : 30, 8, side < 0 ? 30 : 130, 8)).MinSize = 22;
        var face = band.AddImage(portrait).Untouchable().At(side * 240, 0).Size(120, 120).AddPart(new FacePortrait()).Size(94, 94);
        half.AddSparks(HudSparks.Burst with { Count = 30, Speed = 640, Colour = Colour.Parse(colour) }, true);
        half.Object.Add(new TimelinePlayer { Timeline = Enter(side), PlaysOnShow = true });
        return (half.Object, face);
    }

    private static Timeline Enter(int side) => new()
    {
        Tracks =
        [
            new("Band", new MoveClip
            {
                X = new(new(0, side * 700), new(0.22f, -side * 14, Ease.OutCubic), new(0.32f, 0), new(1.25f, 0), new(Seconds, -side * 700, Ease.InCubic)),
                Opacity = new(new(0, 0), new(0.1f, 1), new(1.35f, 1), new(Seconds, 0)),
            }),
        ],
    };
}
