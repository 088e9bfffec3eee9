using System.Numerics;
using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Avatar;

/// <summary>Adds a nameplate to the avatar on the same object. A new plate replaces the old one.</summary>
public sealed class GAvatarGradeUI : Component
{
    /// <summary>The bone that the plate follows.</summary>
    private const string Anchor = "Bip01";

    public GAvatarGrade? grade { get; private set; }

    public bool isShowAvatarGradeUI
    {
        get => grade?.Object.IsShown ?? false;
        set => grade?.Shown(value);
    }

    /// <param name="_avatar_info">The player whose plate it is.</param>
    /// <param name="_height">The height of the plate above the avatar's hips.</param>
    /// <param name="_scale">The size of a unit of the interface.</param>
    /// <param name="_z_pos">How far it is behind the avatar; less than 0 is towards the viewer.</param>
    /// <param name="_target">The object that the plate turns to, if any.</param>
    public void CreateAvatarGradeUI(SAvatarInfo _avatar_info, float _height, float _scale, float _z_pos, SceneObject? _target)
    {
        DestroyAvatarGradeUI();
        grade = new SceneObject("Nameplate").Add(new GAvatarGrade { avatar_ = Object.Get<MAvatar>(), target = Object.Find(Anchor) ?? Object });
        grade.Set(_avatar_info, _height, _scale, _z_pos, _target);
        grade.LateUpdate();
    }

    /// <summary>Makes the plate of a character that isn't a player.</summary>
    public void CreateAvatarGradeUI(string _nick_name, string _gender, int _grade, int _exp, float _height, float _scale, float _z_pos) =>
        CreateAvatarGradeUI(new SAvatarInfo { nick = _nick_name, sex = _gender, grade = _grade, exp = _exp }, _height, _scale, _z_pos, null);

    public void DestroyAvatarGradeUI()
    {
        grade?.Object.Destroy();
        grade = null;
    }

    /// <summary>Chooses which marks are shown beside the name.</summary>
    public void Show(bool _grade, bool _level, bool _mark) => grade?.Show(_grade, _level, _mark);

    public void SetNpcNicknameColor(Vector4 _color) => grade?.Name = grade.Name with { Colour = _color };

    public void SetOutlineColor(Vector4 _color) => grade?.Name = grade.Name with { OutlineColour = _color };

    public void RefreshGradeHight(float _height) => grade?.height = _height;

    public void SetGradeParent(SceneObject _target) => grade?.Object.SetParent(_target, keepWorldPlace: true);

    /// <summary>Makes the plate visible to the cameras of a layer. An unknown name changes nothing.</summary>
    public void SetGradeLayer(string _layer_name)
    {
        if (grade != null && RenderLayers.Find(_layer_name) is not 0 and var layer) grade.Group.Layers = layer;
    }

    // The plate is a separate object in the scene, so it must be destroyed here.
    protected override void OnDestroy() => DestroyAvatarGradeUI();
}
