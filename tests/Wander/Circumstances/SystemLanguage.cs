/*
 * Gives the process a culture with unusual separators for the length of a run, and takes it back
 * in End.
 */
using System.Globalization;

namespace GameLib.Tests;

/// <summary>The system writes numbers and dates as most of the world does: 1.234,5 and 31.12.2026.</summary>
internal sealed class SystemLanguage : Circumstance
{
    /// <summary>
    /// Read at construction, before Prepare replaces it.
    /// </summary>
    private readonly CultureInfo former = CultureInfo.CurrentCulture;

    public override void Prepare(Surroundings life)
    {
        // The invariant culture is read-only, so a clone is changed.
        var other = (CultureInfo)CultureInfo.InvariantCulture.Clone();
        other.NumberFormat.NumberDecimalSeparator = ",";
        other.NumberFormat.NumberGroupSeparator = ".";
        other.NumberFormat.NegativeSign = "\u2212";
        other.DateTimeFormat.DateSeparator = ".";
        other.DateTimeFormat.TimeSeparator = ".";
        other.DateTimeFormat.ShortDatePattern = "dd.MM.yyyy";
        // The first covers the current flow of execution, the default covers threads that have no
        // culture of their own.
        CultureInfo.CurrentCulture = CultureInfo.DefaultThreadCurrentCulture = other;
    }

    public override void End() => (CultureInfo.CurrentCulture, CultureInfo.DefaultThreadCurrentCulture) = (former, null);

    public override string ToString() => "numbers have a comma";
}
