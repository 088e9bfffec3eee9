using System.Numerics;
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.App;

/// <summary>The player's avatar on the stage behind a menu. Dragging turns it round.</summary>
public sealed class StageAvatar(Func<MainController> controller) : Component
{
    /// <summary>Towards the viewer, in degrees.</summary>
    private const float Front = 180;

    private float turn = Front;

    public MAvatar? Avatar { get; private set; }

    public MainController? Controller { get; private set; }

    /// <summary>Shows an avatar from its record. A change of sex needs a new model.</summary>
    public MAvatar Show(SAvatarInfo record)
    {
        var sex = record.isMale ? EAVATAR_GENDER.MALE : EAVATAR_GENDER.FEMALE;
        if (Avatar is { } present && present.gender == sex)
        {
            present.SetAvatarAsync(record, "", BundlePriority.Timed, null);
            return present;
        }
        Avatar?.Object.Destroy();
        Avatar = MAvatar.CreateAvatarAsync(record, "", BundlePriority.Timed, null);
        Avatar.Object.SetParent(Object);
        Avatar.Object.GetOrAdd<DrawGroup>().Layers = PuzzleLayers.Place;
        Controller = Avatar.Object.Add(controller());
        Controller.Set();
        Turn(Front - turn);
        return Avatar;
    }

    public void Turn(float degrees)
    {
        turn += degrees;
        if (Avatar != null) Avatar.Object.LocalTurn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, turn * MathF.PI / 180);
    }
}
