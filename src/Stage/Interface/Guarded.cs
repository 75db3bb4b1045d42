namespace Stage;

/// <summary>Calls a receiver of an interface event so that its failure stops no other.</summary>
internal static class Guarded
{
    public static void Call<TReceiver, TValue>(Action<TReceiver, TValue> call, TReceiver receiver, TValue value)
    {
        try
        {
            call(receiver, value);
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
        }
    }
}
