using GameLib.Net;

namespace GameLib.Player;

/// <summary>The pages of the player's record, each of which the server sends as a whole. <see cref="RecordBook"/> has the rules by which they change.</summary>
public sealed class PlayerPages
{
    public RecordPage Money { get; } = new();

    /// <summary>Look, points, grade, VIP and the records of matches.</summary>
    public RecordPage Profile { get; } = new();

    public RecordPage Clothes { get; } = new();

    public RecordPage Dances { get; } = new();

    /// <summary>Blueprints, materials and sewing slots.</summary>
    public RecordPage Tailor { get; } = new();

    public RecordPage Tickets { get; } = new();

    public RecordPage Quest { get; } = new();

    public RecordPage Booties { get; } = new();

    public RecordPage Daily { get; } = new();

    public RecordPage Timed { get; } = new();

    public RecordPage SeasonPath { get; } = new();

    public RecordPage Stages { get; } = new();

    public RecordPage Friends { get; } = new();
}
