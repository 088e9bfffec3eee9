namespace GameLib.Wire;

/// <summary>When the player can watch a kind of video advert again.</summary>
public record struct SAdvState(int advNo, long nextTs);
