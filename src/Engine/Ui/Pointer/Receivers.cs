namespace Yorunami.Engine;

/// <summary>Finds the object that handles a pointer event, and sends the event to it.</summary>
internal static class Receivers
{
    /// <summary>The object itself or its nearest ancestor with a running handler of that kind; null if there is none.</summary>
    public static SceneObject? Nearest<THandler>(SceneObject? start)
    {
        for (var candidate = start; candidate is not null; candidate = candidate.Parent)
        {
            foreach (var component in candidate.Components)
                if (component.IsRunning && component is THandler) return candidate;
        }

        return null;
    }

    /// <summary>
    /// Calls all handlers of that kind on an object. This also works for an object that is hidden by now, which still has to hear
    /// that its press has ended or that the pointer has left it.
    /// </summary>
    public static void Send<THandler>(SceneObject? receiver, PointerEvent pointer, Action<THandler, PointerEvent> call)
    {
        if (receiver is null) return;
        foreach (var component in receiver.Components)
        {
            if (component.IsGone || !component.Enabled || component is not THandler handler) continue;
            try
            {
                call(handler, pointer);
            }
            catch (Exception error)
            {
                EngineLog.Exception(error, component);
            }
        }
    }
}
