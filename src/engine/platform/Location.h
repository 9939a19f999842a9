#pragma once

namespace engine {

// Where the device is. The setting "location" stands in for it: {"latitude": …, "longitude": …}, with "enabled": false
// for a user who does not allow it, and "status": "initialising" or "failed".
class Location {
 public:
    enum Status { Stopped, Initialising, Running, Failed };
    static bool IsEnabled();
    static void Start();
    static void Stop();
    static Status GetStatus();
    static double Latitude();  // of the last fix
    static double Longitude();
};

}  // namespace engine
