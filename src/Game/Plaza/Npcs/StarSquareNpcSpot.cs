using System.Numerics;
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Plaza;

/// <summary>Leads the player to a game character: a button that tells the way and takes the player there, and the character's speech bubble.</summary>
public abstract class StarSquareNpcSpot(EStarSquareNpcType type, string sign, ESOUND_BGM music) : UiPart, ILateUpdated
{
    /// <summary>No arrow is shown within this distance, in units.</summary>
    private const float Near = 10;

    /// <summary>Places of the screen within this distance count as near the character's name, in units of the canvas.</summary>
    private const float NameRoom = 210;

    private NpcBubble bubble = null!;
    private UiBox left = null!, right = null!;
    private Button btnDirectMove = null!;

    /// <summary>Whether the character's name hangs near a place of the screen.</summary>
    public bool IsNear(Vector2 place) => bubble.Object.IsVisible && Vector2.Distance(bubble.Box.Offset, place) < NameRoom;

    protected StarSquareNpc? Npc { get; private set; }

    protected Label TimeLeftText { get; private set; } = null!;

    /// <summary>Whether the character has anything to talk about.</summary>
    protected virtual bool IsOpenToTalk => true;

    /// <summary>The price of the character's goods in rubies; 0 for none.</summary>
    protected virtual int Price => 0;

    protected static StarSquareManager Street => StarSquareManager.instance!;

    public void LateUpdate()
    {
        if (Npc == null) return;
        var way = Npc.Section != Street.starSquareSection ? Npc.Section - Street.starSquareSection : Npc.X - Street.playerAvatar.X;
        var isNear = Npc.Section == Street.starSquareSection && MathF.Abs(way) < Near;
        left.Shown(!isNear && way < 0);
        right.Shown(!isNear && way > 0);
        if (bubble.Object.IsShown) bubble.Box.Offset = Street.eye.OnCanvas(Npc.PlatePlace, Box);
    }

    /// <summary>Shows the character, if the street has a free place.</summary>
    protected void Enable<T>(SAvatarInfo record, float scale = 1) where T : MainController, new()
    {
        SoundManager.InitLoadBgmSync(music);
        Npc = Street.npcFactory.PresetNpc(type, Street.SectionCount, scale);
        if (Npc == null) return;
        Npc.Dress<T>(record);
        bubble.Name(record);
        Street.npcFactory.Refresh();
        btnDirectMove.Shown(true);
        Listen(type);
    }

    /// <summary>Removes the character for the rest of the visit.</summary>
    protected void Dismiss()
    {
        Street.npcFactory.Dismiss(type);
        Disable();
    }

    protected void Disable()
    {
        Npc = null;
        foreach (var part in (ReadOnlySpan<UiBox>)[left, right, bubble.Box, btnDirectMove.Box]) part.Hidden();
    }

    protected abstract string Speak();

    /// <summary>Runs when the player taps the button to talk.</summary>
    protected abstract void Talk();

    /// <param name="answer">The text of the button at the bubble.</param>
    /// <param name="leaving">What stands over the time until the character leaves.</param>
    /// <param name="place">The character's place in the row of buttons: the first or the second.</param>
    /// <param name="hasSparks">Whether some rise at the character's feet.</param>
    protected void AddWays(string answer, string leaving, int place, bool hasSparks = false)
    {
        bubble = this.AddPart(new NpcBubble(Speak, answer, Talk) { IsOpenToTalk = () => IsOpenToTalk, Price = () => Price }).Hidden();
        if (hasSparks) bubble.AddSparks(HudSparks.Glimmer with { Radius = 70 }, true).Object.LocalPosition = new Vector3(0, -350, 0);
        btnDirectMove = this.AddIconButton(sign).Named($"To {type}").At(Anchor.TopLeft, 250 + 186 * place, -16).Size(60, 60).Hidden().OnTap(GoThere, rest: 30);
        var plate = btnDirectMove.AddImage("panel_counter").At(Anchor.Left, 52, 0).Size(124, 56);
        left = AddArrow(Anchor.BottomLeft, -8, "arrow_left");
        right = AddArrow(Anchor.BottomRight, 8, "arrow_right");
        plate.AddLabel("", Styles.Small with { Size = 17 }, Anchor.Left).At(Anchor.Left, 18, 11).Size(98, 22).Say(leaving).MinSize = 10;
        TimeLeftText = plate.AddLabel("", Styles.Heading with { Size = 19 }, Anchor.Left).At(Anchor.Left, 18, -10).Size(98, 26);
        TimeLeftText.MinSize = 12;
        Street.npcFactory.EnteredChanged += Listen;
    }

    protected override void OnDestroy()
    {
        if (StarSquareManager.instance is { } street) street.npcFactory.EnteredChanged -= Listen;
    }

    private UiBox AddArrow(Anchor corner, float x, string arrow)
    {
        var way = btnDirectMove.AddImage("button_round_primary").Untouchable().Named(arrow).At(corner, x, -6).Size(30, 30).Hidden();
        way.AddImage("icon_" + arrow).Untouchable().At(0, 1).Size(18, 18);
        return way.Box;
    }

    private void GoThere()
    {
        if (Npc != null) Street.MoveTo(Npc);
    }

    private void Listen(EStarSquareNpcType who)
    {
        if (who != type || Npc == null) return;
        var isHere = Street.npcFactory.ContainEnterNpcType(type);
        bubble.Shown(isHere);
        if (isHere) SoundManager.PlayBGM(music);
        else if (SoundManager.instance.currBgmType == music) SoundManager.PlayBGM(ESOUND_BGM.Main);
    }
}
