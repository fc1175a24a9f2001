using System.Buffers.Binary;
using System.IO.Compression;
using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Text;
using Grimhold.Server;

namespace Grimhold;

/// <summary>The tools that the socket clients share. They keep nothing, so any thread may call them.</summary>
public static partial class QuorlClientUtil
{
    const int LargestText = 1 << 20, BusyPause = 30;

    /// <summary>Packs a request into a frame: the length of the body, then the body, which is the text under gzip.</summary>
    public static byte[] packRequest(string text)
    {
        var body = GzipCompress(Encoding.UTF8.GetBytes(text));
        if (body.Length > ushort.MaxValue) throw new ArgumentException($"{body.Length} packed bytes do not fit a frame", nameof(text));
        byte[] frame = [.. shortToByteArray(body.Length), .. body];
        ClearBytesArrays(body);
        return frame;
    }

    public static byte[] GzipCompress(byte[] raw)
    {
        // the library would write nothing, which is no gzip
        if (raw.Length == 0) return [0x1f, 0x8b, 8, 0, 0, 0, 0, 0, 0, 0xff, 3, 0, .. new byte[8]];
        var packed = new MemoryStream();
        using (var gzip = new GZipStream(packed, CompressionLevel.Optimal)) gzip.Write(raw);
        return packed.ToArray();
    }

    /// <summary>Unpacks a body. Throws an InvalidDataException for what is no gzip, or larger than any reply.</summary>
    public static byte[] GzipDecompress(byte[] gzip)
    {
        using var stream = new GZipStream(new MemoryStream(gzip), CompressionMode.Decompress);
        return stream.ReadAtMost(LargestText);
    }

    public static byte[] shortToByteArray(int value) => [(byte)(value >> 8), (byte)value];
    public static int byteArrayToShort(ReadOnlySpan<byte> b) => BinaryPrimitives.ReadUInt16BigEndian(b);
    public static byte[] intToByteArray(int value) => [.. shortToByteArray(value >> 16), .. shortToByteArray(value)];
    public static int byteArrayToInt(ReadOnlySpan<byte> b) => BinaryPrimitives.ReadInt32BigEndian(b);

    public static string HashSHA1(string input) => Convert.ToHexStringLower(SHA1.HashData(Encoding.UTF8.GetBytes(input)));

    /// <summary>Sends data, and blocks until all is sent; timeout is in milliseconds.</summary>
    public static void SendData(Socket socket, byte[] buffer, int offset, int size, int timeout)
    {
        long end = Environment.TickCount64 + timeout;
        for (int sent = 0; sent < size;)
            sent += Try(socket, SelectMode.SelectWrite, end, () => socket.Send(buffer, offset + sent, size - sent, SocketFlags.None));
    }

    /// <summary>
    /// Receives a reply. It blocks until as many bytes have followed the first two of the buffer as those say, and gives the number
    /// received; 0 if the first piece held no length or the peer left.
    /// </summary>
    public static int ReceiveData(Socket socket, byte[] buffer, int offset, int size, int timeout)
    {
        long end = Environment.TickCount64 + timeout;
        int total = 0, room = size;
        do
        {
            int read = Try(socket, SelectMode.SelectRead, end,
                () => socket.Receive(buffer, offset + total, size - total, SocketFlags.None));
            total += read;
            if (total < 2 || read == 0) return 0;
            size = byteArrayToShort(buffer) + 2;
            if (size > room) throw new InvalidDataException($"a frame of {size} bytes does not fit {room}");
        }
        while (total < size);
        return total;
    }

    static int Try(Socket socket, SelectMode ready, long end, Func<int> transfer)
    {
        while (true)
        {
            long left = end - Environment.TickCount64;
            if (left < 0 || !socket.Poll(TimeSpan.FromMilliseconds(left), ready)) throw new TimeoutException("Timeout.");
            try { return transfer(); }
            catch (SocketException e) when (e.SocketErrorCode is SocketError.WouldBlock or SocketError.IOPending
                or SocketError.NoBufferSpaceAvailable)
            {
                Thread.Sleep(BusyPause);
            }
        }
    }

    public static IPEndPoint GetIPEndPointFromHostName(string hostName, int port, bool throwIfMoreThanOneIP)
    {
        var addresses = Dns.GetHostAddresses(hostName, AddressFamily.InterNetwork);
        if (addresses.Length == 0) throw new ArgumentException("Unable to retrieve address from specified host name.", nameof(hostName));
        if (addresses.Length > 1 && throwIfMoreThanOneIP)
            throw new ArgumentException("There is more that one IP address to the specified host.", nameof(hostName));
        return new(addresses[0], port);
    }

    public static bool checkInternetAvail() => OstrelHelper.checkInternetAvail();

    public static void ClearBytesArrays(byte[]? bytes) => bytes.AsSpan().Clear();
}
