namespace GameLib;

/// <summary>A request from its first sending to its end. It keeps its number and its address however often it is sent.</summary>
internal sealed class ApiRequest
{
    public required string Path { get; init; }

    public required string Address { get; init; }

    public required ulong Number { get; init; }

    public required byte[] Body { get; init; }

    public required Func<byte[], FAck?> Decode { get; init; }

    /// <summary>Takes the result, and the answer if there is one.</summary>
    public required Action<int, FAck?> Answered { get; init; }

    public bool ShowsLoading { get; init; }

    public bool BlocksTouches { get; init; }

    /// <summary>Whether the player hears nothing of an error.</summary>
    public bool IsQuiet { get; init; }

    /// <summary>Whether it ends for its caller also after errors that usually lead elsewhere.</summary>
    public bool IsAwaited { get; init; }

    /// <summary>When it was sent last, in real time.</summary>
    public double SentAt { get; set; }

    /// <summary>The outage that was the last one when it was sent.</summary>
    public int Outage { get; set; }
}
