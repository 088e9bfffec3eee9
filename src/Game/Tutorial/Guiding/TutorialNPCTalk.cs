using System.Numerics;
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Tutorial;

/// <summary>The words of a lesson, spoken by a character beside the balloon, or as a plain notice.</summary>
public sealed class TutorialNPCTalk : UiPart
{
    private const float High = 236, Height = 118, Width = 760;

    /// <summary>The balloon's width where there is little room beside what is lit.</summary>
    private const float Narrowest = 520;

    /// <summary>How far the speaker's picture reaches out of the balloon, to the side, up and down.</summary>
    private const float Overhang = 18, OverhangUp = 26, OverhangDown = 6;

    private const float Gap = 10;

    /// <summary>How much of the upper edge of what is lit is only its frame, and may be covered.</summary>
    private const float Frame = 16;

    /// <summary>The characters that speak. Lines name them by number, from 1 on.</summary>
    private static readonly int[] npcs = [501];

    private UiBox npcPannel = null!;
    private SimpleProfileGenerator face = null!;
    private Image photograph = null!;
    private Typewriter typing = null!;
    private Image arrow = null!;
    private STutorial shown;

    public Label txtTalk { get; private set; } = null!;

    public bool IsTyping => Object.IsVisible && !typing.IsDone;

    /// <param name="line">The line.</param>
    /// <param name="lit">What is lit. The balloon stands above or below it; beside it where it would cover it and the screen is wide enough.</param>
    /// <param name="screen">All that can be seen.</param>
    /// <param name="isWaiting">Whether the lesson goes on with a touch. An arrow says so once the line is written.</param>
    /// <param name="isAside">Whether it leaves everything above and below what is lit free, if the screen is wide enough.</param>
    /// <param name="target">What is to be touched, if it is less than what is lit. It stays free.</param>
    /// <param name="name">The name of what is lit. It stays free even where the rest can't.</param>
    public void Set(in STutorial line, Rect lit, Rect screen, bool isWaiting = false, bool isAside = false, Rect target = default, Rect name = default)
    {
        arrow.Shown(isWaiting && typing.IsDone);
        this.Shown(line.language.Length > 0);
        if (line.language.Length == 0) return;
        var isLit = lit.Width > 0;
        var place = isLit ? AboveOrBelow(lit, target, screen) : line.guidePos switch
        {
            1 => High,
            3 => -High,
            _ => 0,
        };
        var (x, width) = isLit && (isAside || Covered(lit, place) > 0) ? Beside(lit, screen) : (0, Width);
        if (isAside && x != 0) place = Math.Clamp(lit.Center.Y, screen.Min.Y + OverhangDown + Height / 2, screen.Max.Y - OverhangUp - Height / 2);
        (Box.Offset, Box.Size) = (new(x, place), new(width, Height));
        if (name.Width > 0 && Covers(name))
        {
            (x, width) = Beside(name, screen);
            (Box.Offset, Box.Size) = (new(x, place), new(width, Height));
        }
        if (shown.language == line.language) return;
        shown = line;
        npcPannel.Shown(line.npcImg > 0);
        if (line.npcImg > 0) ShowSpeaker(npcs[Math.Min(line.npcImg, npcs.Length) - 1]);
        txtTalk.Fill(new Margins(line.npcImg > 0 ? 150 : 40, 12, 52, 14));
        typing.Type(LanguageDataTable.GetUILanguage(line.language));
        this.SpringOpen();
    }

    /// <summary>Whether it hides some of an area of the lesson's canvas.</summary>
    public bool Covers(Rect area) => Object.IsShown && new Rect(Box.Offset - Box.Size / 2 - new Vector2(Overhang, 0), Box.Size + new Vector2(Overhang, 0)).Meets(area);

    public void Complete() => typing.Complete();

    /// <summary>Takes the speaker's photograph, so that it is there with the first words.</summary>
    public static void Prepare() => InstantProfileGenerator.ProfilePreload(EProfileType.FaceProfile, NPCDataTable.GetNpcAvatarInfo(npcs[0]));

    protected override void Build()
    {
        this.Size(Width, Height);
        this.Group().BlocksPointer = false;
        this.AddImage("panel_tooltip").Untouchable().Fill();
        txtTalk = this.AddLabel("", Styles.Body with { Size = 30, Colour = Colour.Parse("#4B2A8C") }, Anchor.Left);
        txtTalk.MinSize = 18;
        typing = txtTalk.Object.Add(new Typewriter());
        arrow = this.AddImage("icon_arrow_down").Untouchable().At(Anchor.BottomRight, -14, 18).Size(34, 34).Tint(Colour.Parse("#8A5CF0")).Hidden();
        arrow.Object.Vary(18, 10, 0.4f, high => arrow.Box.Offset = arrow.Box.Offset with { Y = high }).Ease(Ease.InOutSine).PingPong().RealTime();
        npcPannel = this.AddBox("Speaker").At(Anchor.Left, -Overhang, 10).Size(150, 150);
        npcPannel.AddImage("panel_card_selected").Untouchable().Fill();
        face = npcPannel.AddPart(new SimpleProfileGenerator()).Size(126, 126);
        photograph = npcPannel.AddImage(null, "Photograph").Untouchable().Size(132, 132);
    }

    protected override void OnHide() => shown = default;

    /// <summary>
    /// Chooses the balloon's height: above or below what is lit, as far away as it takes to leave that free, but within the screen. If it
    /// would cover some of it on both sides, the upper end stays free.
    /// </summary>
    private static float AboveOrBelow(Rect lit, Rect target, Rect screen)
    {
        var above = MathF.Max(High, MathF.Min(lit.Max.Y + Gap + Height / 2, screen.Max.Y - OverhangUp - Height / 2));
        var below = MathF.Min(-High, MathF.Max(lit.Min.Y - Gap - Height / 2, screen.Min.Y + OverhangDown + Height / 2));
        var (coveredAbove, coveredBelow) = (Covered(lit, above), Covered(lit, below));
        var isAbove = coveredBelow > 0 ? coveredAbove <= Frame : coveredAbove == 0 && lit.Center.Y < 0;
        var (chosen, other) = isAbove ? (above, below) : (below, above);
        return Covered(target, chosen) > 0 && Covered(target, other) == 0 ? other : chosen;
    }

    /// <summary>How much of the height of what is lit the balloon would cover.</summary>
    private static float Covered(Rect lit, float place) => MathF.Max(0, MathF.Min(lit.Max.Y, place + Height / 2) - MathF.Max(lit.Min.Y, place - Height / 2));

    private static (float X, float Width) Beside(Rect lit, Rect screen)
    {
        var (toLeft, toRight) = (lit.Min.X - Gap - screen.Min.X - Overhang, screen.Max.X - lit.Max.X - Gap - Overhang);
        var width = Math.Clamp(MathF.Max(toLeft, toRight), Narrowest, Width);
        var (left, right) = (lit.Min.X - Gap - width / 2, lit.Max.X + Gap + Overhang + width / 2);
        if (right < 0 || left > 0) return (0, width);
        return toRight >= width ? (right, width) : toLeft >= width ? (left, width) : (0, Width);
    }

    private void ShowSpeaker(int npc)
    {
        var avatar = NPCDataTable.GetNpcAvatarInfo(npc);
        InstantProfileGenerator.ProfileCapture(EProfileType.FaceProfile, avatar, picture =>
        {
            if (!IsAlive) return;
            photograph.Picture = picture;
            if (picture == null) face.SetProfile(avatar);
        });
    }
}
