namespace GameLib.Wire;

/// <summary>The player levels at which parts of the game open.</summary>
public static class OpeningLevels
{
    public const int Attendance = 3, SupportPack = 4, Contest = 4, TailorShop = 5;

    /// <summary>The level from which a mission can be done.</summary>
    public static int Of(EMissionType mission) => mission switch
    {
        EMissionType.UseSupportPack or EMissionType.UseToken or EMissionType.ObtainParts or EMissionType.ObtainFashionPoint => SupportPack,
        EMissionType.Attendance => Attendance,
        EMissionType.ContestRegistration => Contest,
        EMissionType.AssemblyBlueprint => TailorShop,
        _ => 1,
    };
}
