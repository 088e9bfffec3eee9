namespace GameLib.Wire;

/// <summary>What the number of a garment, motion or blueprint tells.</summary>
public static class ItemNumber
{
    /// <summary>Divides an item's number: its first digit stands for the sex, the next two for the slot.</summary>
    public const int SexStep = 10_000_000, SlotStep = 100_000;

    /// <summary>The first slot of motions. Those below are for garments.</summary>
    public const int FirstMotionSlot = 40;

    /// <summary>The difference between a blueprint's number and that of its garment.</summary>
    public const int BlueprintOffset = 50_000_000;

    public static bool IsBlueprint(int id) => id / SexStep > BlueprintOffset / SexStep;

    public static bool IsMotion(int id) => !IsBlueprint(id) && id % SexStep / SlotStep >= FirstMotionSlot;

    public static bool IsPart(int id) => !IsBlueprint(id) && !IsMotion(id);
}
