namespace GameLib.Wire;

public static class EPresentTypeExtensions
{
    extension(EPresentType kind)
    {
        /// <summary>Whether the reward is something to wear, for good or rented.</summary>
        public bool IsGarment => kind is EPresentType.PARTS or EPresentType.PARTS_7DAY or EPresentType.PARTS_30DAY;
    }
}
