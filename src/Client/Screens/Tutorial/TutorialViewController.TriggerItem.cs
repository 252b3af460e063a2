namespace Yorunami.Client;

public sealed partial class TutorialViewController
{
    /// <summary>When a feature's guide begins: at its trigger or, armed by that, at its show event if it has one.</summary>
    public sealed class TriggerItem
    {
        public delegate bool Check(Enum e, object?[] args);

        public required FriendlyType type { get; init; }
        public required Func<ITutorialLogic> createLogic { get; init; }

        public Enum? triggerEventType { get; init; }
        public Check? triggerHandel { get; init; }

        /// <summary>Further triggers, each with the check of the same index.</summary>
        public Enum[] triggerEventTypeArr { get; init; } = [];
        public Check[] triggerHandelArr { get; init; } = [];

        public Enum? showEventType { get; init; }
        public Check? showHandel { get; init; }

        /// <summary>Only a note: every guide is saved on the server.</summary>
        public bool isSaveSever { get; init; }

        public IEnumerable<Enum> TriggerEvents => triggerEventTypeArr.Prepend(triggerEventType).OfType<Enum>();

        public bool IsTriggeredBy(Enum e, object?[] args) =>
            (e.Equals(triggerEventType) && triggerHandel?.Invoke(e, args) == true)
            || triggerEventTypeArr.Zip(triggerHandelArr).Any(further => e.Equals(further.First) && further.Second(e, args));

        public bool IsShownBy(Enum e, object?[] args) => e.Equals(showEventType) && showHandel?.Invoke(e, args) == true;
    }
}
