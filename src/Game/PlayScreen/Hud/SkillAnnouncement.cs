/*
 * Shows a band with a portrait and a text for 1.5 seconds when a skill goes off. Build makes two
 * halves that mirror each other, and Set gives them their faces. Show turns on one half, whose own
 * timeline slides it in and out, and hides the whole when the time is up.
 */
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.PlayScreen;

/// <summary>Says beside the board that a skill goes off: the player's from the left, the rival's from the right.</summary>
public sealed class SkillAnnouncement : UiPart
{
    private const float Seconds = 1.5f, Width = UIPuzzleCommonHud.CallWidth, Height = 92;

    private SceneObject playerSkill = null!, npcSkill = null!;
    private FacePortrait playerFace = null!, npcFace = null!;

    /// <summary>Prepares the faces of those who play now.</summary>
    public void Set(SAvatarInfo player, SAvatarInfo? rival)
    {
        playerFace.Set(player);
        // Without a rival, the face on that side stays as it was.
        if (rival is { } known) npcFace.Set(known);
    }

    public void Show(bool isPlayers)
    {
        // Hidden first and shown again last, so that the half's timeline, which plays on show,
        // starts anew even if a call is still on screen.
        Object.IsShown = false;
        playerSkill.IsShown = isPlayers;
        npcSkill.IsShown = !isPlayers;
        Object.IsShown = true;
        Object.CancelTweens();
        Object.After(Seconds, () => Object.IsShown = false);
    }

    protected override void Build()
    {
        this.Size(Width, Height).Hidden();
        (playerSkill, playerFace) = AddSide("tag_player", "SYS_TEXT_PUZZLE_PLAYER_SKILL", -1, "#FF8FD0");
        (npcSkill, npcFace) = AddSide("tag_opponent", "SYS_TEXT_PUZZLE_RIVAL_SKILL", 1, "#49E6FF");
    }

    private (SceneObject Side, FacePortrait Face) AddSide(string portrait, string text, int side, string colour)
    {
        var half = this.AddBox(portrait).Fill();
        half.AddSparks(HudSparks.Burst with { Delay = 0.1f, Count = 30, Speed = 320, Colour = Colour.Parse(colour) }, true);
        var band = half.AddBox("Band").Fill();
        band.AddImage("banner_title").Untouchable().Fill();
        // The wide margin of 92 is the portrait's width, on the side where it stands.
        band.AddLabel(LanguageDataTable.GetSystemLanguage(text), Styles.Heading with { Size = 26 }).Fill(new Margins(side < 0 ? 92 : 22, 6, side < 0 ? 22 : 92, 8)).MinSize = 16;
        // Half of what the portrait leaves free puts it flush with the end of the band.
        var face = band.AddImage(portrait).Untouchable().At(side * (Width - Height) / 2, 0).Size(Height, Height)
            .AddPart(new FacePortrait { IsRound = true }).At(0, 1).Size(0.74f * Height, 0.74f * Height);
        half.Object.Add(new TimelinePlayer { Timeline = Enter(side), PlaysOnShow = true });
        return (half.Object, face);
    }

    /// <summary>
    /// The player's side, -1, comes in from -120, overshoots to 8, rests at 0 and leaves towards
    /// 120. The last keys lie at the moment when Show hides the part.
    /// </summary>
    private static Timeline Enter(int side) => new()
    {
        Tracks =
        [
            new("Band", new MoveClip
            {
                X = new(new(0, side * 120), new(0.22f, -side * 8, Ease.OutCubic), new(0.32f, 0), new(1.25f, 0), new(Seconds, -side * 120, Ease.InCubic)),
                Opacity = new(new(0, 0), new(0.1f, 1), new(1.35f, 1), new(Seconds, 0)),
            }),
        ],
    };
}
