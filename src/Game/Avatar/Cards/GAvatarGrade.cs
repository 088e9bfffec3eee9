using System.Numerics;
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Avatar;

/// <summary>A nameplate above an avatar: grade, name, level, fashion and the master's star.</summary>
public sealed class GAvatarGrade : UiPart, ILateUpdated
{
    /// <summary>The height of the hips of an avatar that stands, in metres.</summary>
    private const float Hips = 0.66f;

    /// <summary>The factor for male avatars, which are taller.</summary>
    private const float MaleHeight = 1.1f;

    private AGradeMark_UI ui_avatarGrade = null!;
    private Label txt_avatar_nickname = null!;
    private LevelBadge_UI level = null!;
    private FashionMark_UI fpMark = null!;
    private MasterTokenMark masterToken = null!;
    private SceneObject? lookAtTarget_;

    /// <summary>The avatar to which the plate belongs.</summary>
    public MAvatar? avatar_ { get; set; }

    public SceneObject? target { get; set; }

    /// <summary>How much higher it stands for what the avatar wears on its head. Plates at the feet stay there.</summary>
    public float Rise => MathF.Max(LeastRise, OwnRise);

    /// <summary>The smallest <see cref="Rise"/>, for plates that hang at one height whatever each avatar wears.</summary>
    public float LeastRise { get; set; }

    /// <summary>Whether the plate stays in its place while the avatar bends its knees and sways.</summary>
    public bool IsLevel { get; set; }

    public float OwnRise => avatar_.Live() is { } avatar && target != avatar.Object ? avatar.Headroom * avatar.Object.ToWorld.M22 : 0;

    public float height { get; set; }

    public float zPos { get; set; }

    /// <summary>How far the plate is to the right of the avatar.</summary>
    public float Aside { get; set; }

    public bool isVisible
    {
        get => ui_avatarGrade.Object.IsShown;
        set
        {
            ui_avatarGrade.Shown(value);
            txt_avatar_nickname.Shown(value);
        }
    }

    public TextStyle Name
    {
        get => txt_avatar_nickname.Style;
        set => txt_avatar_nickname.Style = value;
    }

    /// <summary>Keeps a long name within a width. It becomes smaller, and then ends in an ellipsis.</summary>
    /// <param name="width">In units of the interface.</param>
    /// <param name="least">The smallest size at which it can be read from where it is seen.</param>
    public void Limit(float width, float least) => txt_avatar_nickname.Fit(width: true, maxWidth: width).AsName(least);

    internal DrawGroup Group { get; private set; } = null!;

    public void Set(SAvatarInfo _avatar_info, float _height, float _scale, float _z_pos, SceneObject? _target)
    {
        this.Scale(_scale);
        (height, zPos, lookAtTarget_) = (_height, _z_pos, _target);
        ui_avatarGrade.Set(_avatar_info.grade);
        txt_avatar_nickname.Text = _avatar_info.nick.Length > 0 ? _avatar_info.nick : $"nickname_{World.LooksRandom.Next(100_000, 999_999)}";
        level.Set(LevelDataTable.GetUserLevelFromExp(_avatar_info.exp));
        fpMark.Set(_avatar_info.fp);
        SetMasterToken(_avatar_info.m);
    }

    public void SetMasterToken(int _master)
    {
        masterToken.Set(_master);
        masterToken.Shown(_master != 0);
    }

    public void Show(bool _grade, bool _level, bool _mark)
    {
        ui_avatarGrade.Shown(_grade);
        level.Shown(_level);
        fpMark.Shown(_mark);
    }

    /// <summary>Adjusts the plate to another size of the avatar.</summary>
    public void Change(float _height, float _scale)
    {
        this.Scale(_scale);
        height = avatar_?.gender == EAVATAR_GENDER.MALE ? _height * MaleHeight : _height;
    }

    /// <summary>Runs late, so that the plate follows the avatar's pose of this frame.</summary>
    public void LateUpdate()
    {
        if (target.Live() is { } bone)
        {
            var from = IsLevel && avatar_.Live() is { } avatar ? avatar.Object.Position + new Vector3(0, Hips * avatar.Object.ToWorld.M22, 0) : bone.Position;
            Object.Position = from + new Vector3(Aside, height + Rise, -zPos);
        }
        if (lookAtTarget_.Live() is not { } viewer) return;
        var way = viewer.Position - Object.Position;
        var turn = MathF.Atan2(way.X, way.Z);
        Object.LocalTurn = Quaternion.CreateFromYawPitchRoll(turn, -MathF.Atan2(way.Y, new Vector2(way.X, way.Z).Length()), 0);
    }

    protected override void Build()
    {
        Group = Object.GetOrAdd<DrawGroup>();
        Group.Layers = RenderLayers.Find("AVATAR");
        // Rows close the gaps of hidden parts. The name is nearest to the head.
        var name = this.AddRow(2, Anchor.Center).At(0, -48).Size(600, 72);
        ui_avatarGrade = name.AddPart(new AGradeMark_UI()).Scale(0.8f).Size(72, 72);
        txt_avatar_nickname = name.AddLabel("", Styles.Heading with { Size = 36, Outline = 3.5f }).Fit(width: true);
        txt_avatar_nickname.Wraps = false;
        var marks = this.AddRow(6, Anchor.Center).At(0, 8).Size(600, 50);
        level = marks.AddPart(new LevelBadge_UI()).Scale(0.62f).Size(50, 50);
        fpMark = marks.AddPart(new FashionMark_UI()).Size(46, 46);
        masterToken = marks.AddPart(new MasterTokenMark()).Size(46, 46);
    }
}
