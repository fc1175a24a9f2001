using System.Runtime.InteropServices;
using Microsoft.Xna.Framework.Audio;

namespace Grimhold.Engine;

/// <summary>
/// Follows the player from one sound device to the next: a headset that is pulled out, or a sound service that starts anew, would else end
/// all sound until the next start.
/// </summary>
static unsafe class SoundDevice
{
    const string Library = "openal";
    const int IsConnected = 0x313, StopWithDevice = 0x19AB;
    const int LooksEvery = 2000, AwaitsEvery = 10_000; // milliseconds; each look for a first device can cost lines on a terminal

    static bool isUnusable;
    static long looked;
    static Task following = Task.CompletedTask;

    /// <summary>
    /// Begins with the device that there is now; false if there is none. What sounds when it goes plays on once there is another.
    /// </summary>
    public static bool TryOpen()
    {
        try
        {
            nint device = Open(0);
            if (device == 0) // the library above asks once and for all, so it must not ask yet
            {
                Log.Once("there is no sound device; the game stays silent until one comes");
                return false;
            }
            Close(device);
            SoundEffect.Initialize();
            SwitchOff(StopWithDevice);
            _ = LastError(); // of a library that a player has put in, and that doesn't know it: the next sound would stumble over it
            return true;
        }
        catch (Exception e) when (e is NoAudioHardwareException or DllNotFoundException or TypeInitializationException)
        {
            Log.Warn($"the game stays silent: {e.Message}");
            isUnusable = true;
            return false;
        }
    }

    /// <summary>Looks now and then, and beside the game: a system may take its time to find a device.</summary>
    public static void Advance()
    {
        if (isUnusable) return;
        int pause = Sounds.HasDevice ? LooksEvery : AwaitsEvery;
        if (Environment.TickCount64 < looked + pause || !following.IsCompleted) return;
        looked = Environment.TickCount64;
        following = Task.Run(Sounds.HasDevice ? Follow : Await);
    }

    static void Await()
    {
        if (TryOpen()) MainThread.Post(Sounds.BeginToSound);
    }

    static void Follow()
    {
        nint device = DeviceOf(Context());
        Ask(device, IsConnected, 1, out int isConnected);
        if (isConnected != 0) return;
        Log.Once("the sound device has gone; the game looks for the one that the system uses now");
        var reopen = (delegate* unmanaged[Cdecl]<nint, nint, nint, byte>)Function(device, "alcReopenDeviceSOFT");
        if (reopen is not null) reopen(device, 0, 0);
    }

    [DllImport(Library, EntryPoint = "alDisable")]
    static extern void SwitchOff(int what);

    [DllImport(Library, EntryPoint = "alGetError")]
    static extern int LastError();

    [DllImport(Library, EntryPoint = "alcOpenDevice")]
    static extern nint Open(nint name);

    [DllImport(Library, EntryPoint = "alcCloseDevice")]
    static extern byte Close(nint device);

    [DllImport(Library, EntryPoint = "alcGetCurrentContext")]
    static extern nint Context();

    [DllImport(Library, EntryPoint = "alcGetContextsDevice")]
    static extern nint DeviceOf(nint context);

    [DllImport(Library, EntryPoint = "alcGetIntegerv")]
    static extern void Ask(nint device, int what, int room, out int answer);

    [DllImport(Library, EntryPoint = "alcGetProcAddress")]
    static extern nint Function(nint device, [MarshalAs(UnmanagedType.LPUTF8Str)] string name);
}
