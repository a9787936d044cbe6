using System.Runtime.CompilerServices;

namespace Worbix.Client;

/// <summary>Sends the requests of one module. Each call returns the answer, or fails with a <see cref="SkylanceRequestException"/>.</summary>
public abstract class SkylanceRequests(QueueExecutor queueExecutor, Utils utils)
{
    protected QueueExecutor QueueExecutor { get; } = queueExecutor;

    protected Utils Utils { get; } = utils;

    public Task<T> Send<T>(Request<T> request)
        where T : Response => Send(request, isRepeated: true);

    /// <summary>Sends a request only once, for an answer that the player awaits. If the server is unreachable, the task fails immediately.</summary>
    public Task<T> SendOnce<T>(Request<T> request)
        where T : Response => Send(request, isRepeated: false);

    private Task<T> Send<T>(Request<T> request, bool isRepeated)
        where T : Response
    {
        var answer = new TaskCompletionSource<T>();
        QueueExecutor.QueueRequest(request, Receive, limitedRetries: !isRepeated, retryLimit: 0);
        return answer.Task;

        void Receive(T? response, Error? error)
        {
            if (error is null)
            {
                answer.SetResult(response!);
            }
            else
            {
                answer.SetException(new SkylanceRequestException(error));
            }
        }
    }
}

/// <summary>Thrown if a request has failed: the server has refused it, wasn't reached, or has sent an unreadable answer.</summary>
public sealed class SkylanceRequestException(Error error) : Exception(error.Message)
{
    public Error Error { get; } = error;

    /// <summary>The server's error message. Null if the server wasn't reached, or if its answer was unreadable.</summary>
    public string? ServerMessage => (Error as ServerError)?.ServerMessage;
}

public static class UnawaitedTasks
{
    /// <summary>Calls an action with the task's result. Use this in event handlers, which can't await a task. Errors are logged.</summary>
    public static void Then<T>(this Task<T> task, Action<T> goOn, [CallerFilePath] string caller = "")
    {
        GoOn().LogFailure(caller);

        async Task GoOn() => goOn(await task);
    }

    /// <summary>Logs the error if a task that nobody awaits fails. Failed requests aren't logged here, because they are logged already.</summary>
    public static void LogFailure(this Task task, [CallerFilePath] string caller = "") =>
        _ = Follow(task, Path.GetFileNameWithoutExtension(caller));

    private static async Task Follow(Task task, string tag)
    {
        try
        {
            await task;
        }
        catch (SkylanceRequestException)
        {
            // RequestAnswers has logged this failure already.
        }
        catch (OperationCanceledException exception)
        {
            Log.Error($"[{tag}] {exception.Message}");
        }
        catch (Exception exception)
        {
            Guard.Report(exception, tag);
        }
    }
}
