using System.Numerics;
using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.App;

/// <summary>A building of the town. A tap brings it forward and then opens it.</summary>
public sealed class PerspectiveMainButton(int idx, string picture, string text) : UiPart
{
    private const float leanTime_ = 0.3f, OpenDelay = 0.2f;
    private const float Forward = 1.4f;

    /// <summary>How much larger the house becomes in front: only a little, so that it covers no neighbour.</summary>
    private const float Grown = 1.05f;

    /// <summary>How far the building rises in front, so that the larger house still stands on the ground.</summary>
    private const float Rise = 3;

    /// <summary>In degrees about the vertical axis.</summary>
    private const float RestTurn = 18;

    private UiBox house = null!;
    private Image select = null!, redDot = null!;
    private float turn = RestTurn;

    /// <summary>The way to the building's place while it comes forward. It is called off if the building goes back.</summary>
    private Way? way;

    public required PerspectiveMain controller { get; init; }

    /// <summary>The place that the button opens; null for the plaza, which lies outside the menu.</summary>
    public MenuPlace? place { get; init; }

    /// <summary>The position at rest.</summary>
    public required Vector3 rest { get; init; }

    public int mIdx => idx;

    public bool isEnter { get; private set; }

    /// <summary>Whether the building has a red dot.</summary>
    public bool HasNews
    {
        get => redDot.Object.IsShown;
        set => redDot.Shown(value);
    }

    /// <summary>Brings the building forward, or opens it if it is in front already.</summary>
    /// <param name="_is_direct">Whether it opens by itself once it is there.</param>
    public void OnEnter(bool _is_direct)
    {
        if (isEnter)
        {
            OpenPlace();
            return;
        }
        var way = _is_direct ? Ways.instance.SetOut(this.Stay) : null;
        if (_is_direct && way == null) return;
        this.way = way;
        Object.CancelTweens();
        isEnter = true;
        controller.SetEnter(idx);
        select.FadeTo(1, leanTime_);
        Lean(rest + new Vector3(0, Rise, 0), 0, Forward).OnEnd(() =>
        {
            Grow(Forward);
            if (way != null) Object.After(OpenDelay, () => way.LeadOn(OpenPlace));
        });
    }

    /// <summary>Moves it back to its position at rest.</summary>
    public void OnExit()
    {
        way?.CallOff();
        Object.CancelTweens();
        if (isEnter) select.FadeTo(0, leanTime_);
        isEnter = false;
        Lean(rest, RestTurn, 1);
    }

    public Image AddLock(MenuGate gate) => house.AddLock(gate).At(0, 10);

    /// <summary>Adds a hidden sign above the name. Signs are stacked by their place.</summary>
    public TownSign AddSign(string icon, Func<string?> news, string who = "", int place = 0) =>
        house.AddPart(new TownSign(icon, who, news)).At(Anchor.Bottom, 0, 66 + place * 34).Hidden();

    protected override void Build()
    {
        this.Size(196, 246);
        house = this.AddBox("House").Fill();
        select = house.AddImage("glow").Untouchable().Size(340, 340).Tint(Colour.Parse("#FFE48A")).Opacity(0);
        house.AddButton(picture).Fill(new Margins(0, 0, 0, 46)).OnTap(() => OnEnter(true));
        var sign = house.AddButton("hud_title").Named("Sign").At(Anchor.Bottom).Size(150, 38).OnTap(() => OnEnter(true));
        sign.AddLabel("", Styles.Heading with { Size = 20 }).Fill(new Margins(12, 0, 12, 4)).Say(text).MinSize = 13;
        redDot = sign.AddImage("badge_dot").Untouchable().At(Anchor.TopRight, 6, 8).Size(26, 26).Hidden();
        Turn(RestTurn);
    }

    protected override void OnDestroy() => Object.CancelTweens();

    private Tween Lean(Vector3 place, float angle, float scale)
    {
        var from = new Vector3(Box.Offset, 0);
        Object.Vary(0, 1, leanTime_, share => Box.Offset = new Vector2(float.Lerp(from.X, place.X, share), float.Lerp(from.Y, place.Y, share))).Ease(Ease.OutBack);
        Object.Vary(turn, angle, leanTime_, Turn).Ease(Ease.OutBack);
        return Object.Vary(Object.LocalScale.X, scale, leanTime_, Grow).Ease(Ease.OutBack);
    }

    private void Grow(float scale)
    {
        Object.LocalScale = new Vector3(scale);
        house.Object.LocalScale = new Vector3(float.Lerp(1, Grown, (scale - 1) / (Forward - 1)) / scale);
    }

    private void Turn(float degrees)
    {
        turn = degrees;
        Object.LocalTurn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, degrees * MathF.PI / 180);
    }

    private void OpenPlace()
    {
        if (place == null)
        {
            PlayerInfo.Instance.puzzle.gameType = EPuzzlePlayType.Normal;
            CommonModulesInstance.OpenScene(ESCENE_TYPE.STREET, this.Stay);
        }
        else if (place.Gate.IsOpen)
        {
            CanvasMain.instance!.SetUIActive(place.Type, this.Stay);
        }
        // A locked building stays in front, with its lock, until the player touches something else.
        else
        {
            MenuGate.Notice("SYS_NOTICE_NOT_AVAILABLE");
        }
    }
}
