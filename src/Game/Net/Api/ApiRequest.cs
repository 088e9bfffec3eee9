using GameLib.Wire;

namespace GameLib.Net;

/// <summary>A request from its first sending to its end. Sending it again changes neither its number nor its address.</summary>
internal sealed class ApiRequest
{
    public required string Path { get; init; }

    public required string Address { get; init; }

    public required ulong Number { get; init; }

    public required byte[] Body { get; init; }

    public required Func<byte[], FAck?> Decode { get; init; }

    /// <summary>Gets the result code, and the answer if there is one.</summary>
    public required Action<int, FAck?> Answered { get; init; }

    public bool ShowsLoading { get; init; }

    public bool BlocksTouches { get; init; }

    /// <summary>Whether errors are kept from the player.</summary>
    public bool IsQuiet { get; init; }

    /// <summary>Whether the callback runs after every error, see <see cref="ApiErrors.IsPassedOn"/>.</summary>
    public bool IsAwaited { get; init; }

    /// <summary>Whether the player was signed in when it was made.</summary>
    public bool HasSession { get; init; }

    /// <summary>Ends when the last sending has its answer, or won't get any.</summary>
    public Task Delivery { get; set; } = Task.CompletedTask;

    /// <summary>When it was sent last, in real time.</summary>
    public double SentAt { get; set; }

    /// <summary>The number of the last outage when the request was sent.</summary>
    public int Outage { get; set; }
}
