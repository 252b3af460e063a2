namespace Yorunami.Client;

public sealed partial class TutorialViewController
{
    /// <summary>
    /// Tells when the guide to a feature begins. It has events that trigger it, and may have another one for the screen on
    /// which it is shown. With that, the guide is only due after the trigger, and begins when the screen is there.
    /// </summary>
    public sealed class TriggerItem
    {
        public delegate bool Check(Enum e, object?[] args);

        public required FriendlyType type { get; init; }
        public required Func<ITutorialLogic> createLogic { get; init; }

        public Enum? triggerEventType { get; init; }
        public Check? triggerHandel { get; init; }

        /// <summary>Further events that trigger the guide. Each has the check with the same index in the other list.</summary>
        public Enum[] triggerEventTypeArr { get; init; } = [];
        public Check[] triggerHandelArr { get; init; } = [];

        public Enum? showEventType { get; init; }
        public Check? showHandel { get; init; }

        /// <summary>
        /// Whether the server saves that the guide is done. This has no effect, because it does for all guides.
        /// </summary>
        public bool isSaveSever { get; init; }

        public IEnumerable<Enum> TriggerEvents => triggerEventTypeArr.Prepend(triggerEventType).OfType<Enum>();

        public bool IsTriggeredBy(Enum e, object?[] args) =>
            (e.Equals(triggerEventType) && triggerHandel?.Invoke(e, args) == true)
            || triggerEventTypeArr.Zip(triggerHandelArr).Any(further => e.Equals(further.First) && further.Second(e, args));

        public bool IsShownBy(Enum e, object?[] args) => e.Equals(showEventType) && showHandel?.Invoke(e, args) == true;
    }
}
