using Mono.Cecil;

namespace Yorunami.Content.Tests;

/// <summary>
/// How long something takes is measured by the engine's clock. The date is only for the calendar, since it can be set and may be
/// wrong.
/// </summary>
public sealed class ClockLint : ContentLint
{
    private static readonly string[] MeasuringRooms = ["Battle", "Net/Transport", "Resources", "Ui"];

    // The members that tell the date. The time stamp isn't among them, since battles only seed their dice with its last digits.
    private static readonly string[] Dates =
    [
        nameof(GlobalManager.NowDateTime), nameof(GlobalManager.NowTotalSeconds), nameof(GlobalManager.NowTotaMilillisecond),
        nameof(DateTimeExtension.Now), nameof(DateTimeExtension.CurrentTimeMillis), nameof(Clock.UtcNow), nameof(Clock.LocalNow),
    ];

    [Fact]
    public void NothingIsMeasuredByTheDate()
    {
        var places = (
            from method in CompiledCode.Client.Methods
            from step in CompiledCode.StepsOf(method)
            where step.Operand is MethodReference called && IsDate(called)
            select CompiledCode.PlaceOf(method, step)).ToList();

        Assert.NotEmpty(places);
        Report(
            from place in places
            where MeasuringRooms.Any(room => place.StartsWith($"Client/{room}/"))
            select $"{place}: measure by Clock.RealTime, which nobody can set");
    }

    private static bool IsDate(MethodReference called) =>
        called.DeclaringType.Name is nameof(GlobalManager) or nameof(DateTimeExtension) or nameof(Clock)
        && Dates.Contains(called.Name.Replace("get_", ""));
}
